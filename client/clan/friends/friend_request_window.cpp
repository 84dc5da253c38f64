#include "client/clan/friends/friend_request_window.h"
#include "base/log/log.h"
#include "client/clan/info/member_list_item.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "client/ui/popups/popup_clan_btn_window.h"
#include "engine/scenes/object_pool.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

void FriendRequestWindow::OnEnabled() {
    Hear(_profileController->OnNewFriendRequest, [this](auto args) {
        if (!isShowing) return;
        AddRow(args->friendPlayerUserData->ConvertToData());
        CheckButtons();
    });
    // Elsewhere he has become a friend already.
    Hear(_profile->OnUpdateFriendPlayerUserData, [this](auto args) {
        if (FindRow(args->playerUserData->userId)) Settle(args->playerUserData->ConvertToData());
    });
}

void FriendRequestWindow::ShowWnd() {
    SetRootActive(true);
    for (auto* row : std::vector(_friendRequests)) RemoveRow(row->playerUserData->userId);
    for (auto& player : _profileController->profileData->inviteFriendsProfile->GetFriendRequest()) AddRow(player);
    CheckButtons();
    WindowBehaviour::ShowWnd();
}

void FriendRequestWindow::AddRow(Ref<PlayerUserData> player) {
    if (FindRow(player->userId)) return;
    auto* row = ObjectPool::Take(*memberListItem->object, memberListItem->object->Parent())->Get<MemberListItem>();
    row->Init(player, int(_friendRequests.size()) + 1, false);
    row->OnShowClanMemberInfo.AddIfMissed(this, &FriendRequestWindow::ShowActions);
    row->object->SetOrder(row->object->Parent()->ChildCount());
    _friendRequests.push_back(row);
}

void FriendRequestWindow::RemoveRow(const String& userId) {
    auto* row = FindRow(userId);
    if (!row) return;
    std::erase(_friendRequests, row);
    ObjectPool::GiveBack(row->object);
}

MemberListItem* FriendRequestWindow::FindRow(const String& userId) const {
    auto found = std::ranges::find(_friendRequests, userId, [](auto* row) { return row->playerUserData->userId; });
    return found == _friendRequests.end() ? nullptr : *found;
}

void FriendRequestWindow::CheckButtons() {
    bool hasRequests = !_profileController->profileData->inviteFriendsProfile->friendRequest.IsEmpty();
    friendRequestAcceptAll->SetActive(hasRequests);
    friendRequestDeclineAll->SetActive(hasRequests);
    tittleText->SetActive(!hasRequests);
}

void FriendRequestWindow::ShowActions(Ref<PlayerUserData> player) {
    auto* row = FindRow(player->userId);
    if (!row) return Log::Debug("[FriendRequestWindow] {0} has no request any more", player->userId);
    using Color = PopupClanBtnWindow::ColorType;
    PopupClanBtnWindow::Buttons buttons{
        {"str_clan_friend_view_profile", [=, this] { _playerProfileWindow->Show(player); }},
        {"str_request_invite_friend_accept_btn", [=, this] {
            AcceptFriendRequest(player);
            _popupClanBtnWindow->Hide();
        }},
        {"str_request_invite_friend_decline_btn", [=, this] {
            DeclineFriendRequest(player);
            _popupClanBtnWindow->Hide();
        }}};
    _popupClanBtnWindow->Show(buttons, List{Color::green, Color::yellow, Color::red}, row->object,
                              PopupCommonWindow::Position::Down,
                              New<PopupCommonWindow::TagSettings>(PopupCommonWindow::TagType::Angle,
                                                                  Vector3{0, 180, 0}, Vector2{}));
}

void FriendRequestWindow::AcceptFriendRequest(Ref<PlayerUserData> player) {
    if (!_clientRpcController->Send("profile", "acceptFriendRequest", New<AcceptFriendRequestArgs>(player->userId))) return;
    Settle(player);
    _lineTextInfoStack->Tell("str_request_invite_friend_accept");
}

void FriendRequestWindow::DeclineFriendRequest(Ref<PlayerUserData> player) {
    if (!_clientRpcController->Send("profile", "declineFriendRequest", New<DeclineFriendRequestArgs>(player->userId))) return;
    Settle(player);
    _lineTextInfoStack->Tell("str_request_invite_friend_decline");
}

void FriendRequestWindow::Settle(Ref<PlayerUserData> player) {
    _profileController->RemoveFriendRequest(player);
    RemoveRow(player->userId);
    CheckButtons();
}

void FriendRequestWindow::FriendRequestAcceptAll() {
    AnswerAll("acceptAllFriendRequest", "str_request_invite_friend_accept_all");
}
void FriendRequestWindow::FriendRequestDeclineAll() {
    AnswerAll("declineAllFriendRequest", "str_request_invite_friend_decline_all");
}

void FriendRequestWindow::AnswerAll(const char* answer, const char* textId) {
    auto& requests = _profileController->profileData->inviteFriendsProfile->friendRequest;
    if (requests.IsEmpty() || !_clientRpcController->Send("profile", answer, New<EmptyArgs>())) return;
    for (auto& request : requests) RemoveRow(request->userId);
    _profileController->RemoveAllFriendRequest();
    CheckButtons();
    _lineTextInfoStack->Tell(textId);
}

}
