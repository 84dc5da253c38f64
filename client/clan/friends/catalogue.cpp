#include "client/clan/friends/add_friend_window.h"
#include "client/clan/friends/friend_list_window.h"
#include "client/clan/friends/friend_request_window.h"
#include "client/clan/friends/friendly_battle_panel.h"
#include "client/clan/info/member_list_item.h"
#include "client/ui/button_color.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Friends) {
    SceneObject<FriendListWindow>();
    Component<FriendListItem>();
    Component<FriendlyBattlePanel>();
    SceneObject<FriendRequestWindow>();
    SceneObject<AddFriendWindow>();
}

}
