#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Tells the player something in a sentence, with a button to close it.
class NotificationWnd : public WindowBehaviour {
public:
    CLASS(NotificationWnd, WindowBehaviour)

    using WindowBehaviour::Show;
    virtual void Show([[maybe_unused]] String id, [[maybe_unused]] bool isShowCloseButton,
                      [[maybe_unused]] bool isLocalised) {}
    virtual void SetTextButton([[maybe_unused]] String text, [[maybe_unused]] bool isLocalised) {}
};

}
