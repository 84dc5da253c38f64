#include "client/mainmenu/tops/top_players_controller.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/top_lists.h"
#include "client/rpc/server_requests.h"
#include "client/socialplatforms/social_platforms_handler.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "client/ui/popups/popup_clan_btn_window.h"
#include "common/content/references_containers.h"
#include "common/lists/exp_for_level_list.h"
#include "framework/config/config.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

void TopPlayersController::OnWake() {
    BuildUp();
    btnPlayService->SetActive(false);
}

// He stands on the list himself, with his clan, which may remove him while he reads it.
void TopPlayersController::OnEnabled() {
    Hear(_socialPlatformsHandler->OnLogin, &TopPlayersController::SetBtnServicePlatform);
    Hear(_profileController->OnChangePlayerName, &TopPlayersController::AskAgain);
    Hear(_profileController->OnRemoveUserFromClanSuccessfully, &TopPlayersController::AskAgain);
    Hear(_profile->OnGameResult, &TopPlayersController::AskAgain);  // of a battle that he has left for the menu
}

void TopPlayersController::ComeNear() { ObjectPool::Make(slotSample->object, 100); }

void TopPlayersController::PreOpen() {
    Ask();
    SetBtnServicePlatform(_socialPlatformsHandler->IsLogin());
    _analyticsController->SendWindow("players_top", "opened");
}

void TopPlayersController::Ask() {
    _server->AskQuietly("profile", "getTopUsers", New<EmptyArgs>(),
                        {Answer(_profile->OnSendTopUsers, this, &TopPlayersController::OnSendTopUsers)});
}

void TopPlayersController::AskAgain() {
    if (_slotOwn) Ask();
}

void TopPlayersController::OnSendTopUsers(Ref<SendTopUsersArgs> args) {
    auto& users = args->topUsers;
    bool isEmpty = users.IsNull() || users.IsEmpty();
    txtNotAvailableMessage->SetActive(isEmpty);
    if (isEmpty) return;
    users.Sort([](auto& a, auto& b) { return a->positionInTop < b->positionInTop; });
    auto prepare = [this](TopPlayersSlot& slot) { slot.OnClickSlot.Add(this, &TopPlayersController::OnClickSlotUser); };
    _slotsPlayersList.Show(*slotSample, users, prepare, [&](TopPlayersSlot& slot, const TopUser& user) {
        SetSlot(slot, user);
        if (args->topUser && user.userId == args->topUser->userId) slot.SetSpecialBack();
        else slot.SetDefaultBack();
    });

    if (!args->topUser) return;
    if (!_slotOwn) {
        _slotOwn = ObjectPool::Take(*slotSample->object, slotOwnParentTr)->Get<TopPlayersSlot>();
        prepare(*_slotOwn);
    }
    SetSlot(*_slotOwn, *args->topUser);
    _slotOwn->SetSpecialBack();
}

void TopPlayersController::SetSlot(TopPlayersSlot& slot, const TopUser& user) {
    auto badge = user.clanData ? user.clanData->clanType : ClanInfo::BadgeType::Badge_1;
    slot.SetSlotPlayers(user, _referencesContainers->iconResourcesCommon->GetBadgeIcon(badge),
                        _expForLevelList->GetLevelByExp(user.experience) + 1,
                        _playerProfileWindow->NameColor(user.playerNameMode));
}

void TopPlayersController::OnClickSlotUser(String userId) {
    bool isHimself = userId == _profileController->profileData->serverUserId;
    if (!_menuUnlocks->AreClansOpen() || isHimself || _profileController->IsContainsFriend(userId))
        return _playerProfileWindow->Show(userId);
    auto* slot = _slotsPlayersList.Find([&](auto& one) { return one.ClickId() == userId; });
    if (slot) _popupClanBtnWindow->ShowBelow(slot->object, {
        {"str_clan_friend_view_profile", [=, this] { _playerProfileWindow->Show(userId); }},
        {"str_request_invite_friend", [=, this] { AddToFriend(userId); }}});
}

void TopPlayersController::AddToFriend(String userId) {
    _server->Deliver("profile", "sendFriendRequest", New<SendFriendRequestArgs>(userId), this,
                     [this] { _lineTextInfoStack->Tell("str_request_invite_friend_send"); }, false);
}

void TopPlayersController::SetBtnServicePlatform(bool isActive) {
    btnPlayService->SetActive(isActive && _config->GameSettings->androidTarget == AndroidTarget::GooglePlay);
}

void TopPlayersController::ShowLeaderboardUI() {
    _popupClanBtnWindow->ShowBelow(btnPlayService, {
        {"str_top_show_leader_board", [this] { _socialPlatformsHandler->ShowLeaderboard(); }},
        {"str_top_show_achievements", [this] { _socialPlatformsHandler->ShowAchievements(); }}});
}

}
