#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine { class InputField; }

namespace Kestrova::Client {

// In which the player writes the id of a new friend. Whoever opens it hears the id, and closes it.
class AddFriendWindow : public WindowBehaviour {
public:
    CLASS(AddFriendWindow, WindowBehaviour)
    FIELDS((Link<InputField>) userIdField)
    CALLS(AddFriend)

    Event<String> OnClickAddBtn;

    void Hide() override;
    void AddFriend();
};

}
