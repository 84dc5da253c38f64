#include "client/clan/friends/add_friend_window.h"
#include "engine/ui/input_field.h"

namespace Kestrova::Client {

void AddFriendWindow::AddFriend() { OnClickAddBtn(userIdField->Value()); }

void AddFriendWindow::Hide() {
    WindowBehaviour::Hide();
    userIdField->SetValue("");
}

}
