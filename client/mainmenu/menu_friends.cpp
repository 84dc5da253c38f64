#include "client/mainmenu/menu_friends.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/clamped.h"

namespace Kestrova::Client {

void MenuFriends::OnEnabled() {
    Hear(_profile->OnShowRewardForInvitingFriend, &MenuFriends::CheckRewardForInvitingFriend);
}

void MenuFriends::CheckInviteFriends() {
    auto requests = _profileController->profileData->inviteFriendsProfile->GetFriendRequest();
    if (requests.IsEmpty()) return;
    auto first = requests.First();
    _notificationWnd->Show("invite_friend_request", true, false);
    _notificationWnd->SetButtonClose(false);
    _notificationWnd->SetTextDesc("str_notification_invite_friend_request_desc", first->playerName);
    _notificationWnd->OnButtonLeft.Add([=, this] {
        AnswerFriendRequest(first, "acceptFriendRequest", New<AcceptFriendRequestArgs>(first->userId),
                            "str_request_invite_friend_accept");
    });
    _notificationWnd->OnButtonRight.Add([=, this] {
        AnswerFriendRequest(first, "declineFriendRequest", New<DeclineFriendRequestArgs>(first->userId),
                            "str_request_invite_friend_decline");
    });
}

// What could not be sent stays for the next time.
void MenuFriends::AnswerFriendRequest(
    Ref<PlayerUserData> player, const char* answer, Ref<Record> args, const char* textId) {
    if (!_clientRpcController->Send("profile", answer, args)) return;
    _profileController->RemoveFriendRequest(player);
    _lineTextInfoStack->Tell(textId);
    CheckInviteFriends();
}

// They are paid already. The player sees the money come when he has read what it is for.
void MenuFriends::CheckRewardForInvitingFriend() {
    int64_t friends = _profileController->profileData->inviteFriendsProfile->friendsInvitedAndGiveReward;
    int reward = Clamped(
        friends * _menuParamsListController->menuParamsList->menuParamsData->dogTagsRewardForInvitingFriend);
    if (reward <= 0) return;
    HoldBack(reward);
    _notificationWnd->Show("show_reward_for_inviting_friend", false, false);
    _notificationWnd->SetButtonClose(false);
    _notificationWnd->SetTextDesc("str_notification_show_reward_for_inviting_friend", reward);
    _notificationWnd->OnButtonCenter.Add(this, &MenuFriends::HideRewardForInvitingFriend);
}

void MenuFriends::HoldBack(int dogTags) {
    int& held = _profileController->profileData->inviteFriendsProfile->rewardHeldBack;
    _profileController->AddDogTags(Clamped(int64_t(std::exchange(held, dogTags)) - dogTags), "Invite");
}

void MenuFriends::HideRewardForInvitingFriend() {
    HoldBack(0);
    _clientRpcController->Send("profile", "hideRewardForInvitingFriend");
    _profileController->profileData->inviteFriendsProfile->friendsInvitedAndGiveReward = 0;
}

}
