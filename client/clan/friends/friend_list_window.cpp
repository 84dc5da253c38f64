#include "client/clan/friends/friend_list_window.h"
#include "base/log/log.h"
#include "client/clan/friends/add_friend_window.h"
#include "client/clan/friends/friend_request_window.h"
#include "client/clan/friends/friendly_battle_panel.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/services/service_settings.h"
#include "client/init/facebook_handler.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/clan_requests.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/data/friendly_battle.h"
#include "common/strings.h"
#include "engine/outside/local_rules.h"
#include "engine/outside/sharing.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void FriendListWindow::OnWake() {
    BuildUp();
    CallRepeatedly("ShowAges", 1, 1);
}

void FriendListWindow::OnEnabled() {
    auto& server = *_profile;
    Hear(server.OnUpdateAllFriendsPlayerUserData, [this](auto args) { LoadList(args->friendsPlayerUserData); });
    Hear(server.OnUpdateFriendPlayerUserData, [this](auto args) { UpdateFriend(args->playerUserData->ConvertToData()); });
    Hear(server.OnAddFriendUnsuccessfully, [this](auto args) {
        using Why = ClanInfo::AddFriendUnsuccessfullyType;
        auto why = args->addFriendUnsuccessfullyType;
        if (why == Why::CantAddYourself) _lineTextInfoStack->Tell("str_clan_err_add_friend_cant_add_yourself");
        if (why == Why::NoSuchUser) _lineTextInfoStack->Tell("str_clan_err_add_friend_wrong_id");
    });
    Hear(server.OnRemoveFriendSuccessfully, [this](auto args) { RemoveRow(args->userFriendId); });
    Hear(server.OnRemoveFriendReturnRequestSuccessfully, [this](auto args) { RemoveRow(args->userFriendId); });
    Hear(server.OnNotifyUserOnlineToFriend, [this](auto args) { SetOnline(args->userId, true); });
    Hear(server.OnNotifyUserOfflineToFriend, [this](auto args) { SetOnline(args->userId, false); });
    Hear(server.OnNotifyFriendInBattle, [this](auto args) { SetInBattle(args->userId, true); });
    Hear(server.OnNotifyFriendFinishBattle, [this](auto args) { SetInBattle(args->userId, false); });
    Hear(server.OnSetFriendUserInClan, [this](auto args) { SetClan(args->userFriendId, args->clanData); });
    Hear(server.OnSetFriendUserNoClan, [this](auto args) { SetClan(args->userFriendId, nullptr); });

    Hear(_addFriendWindow->OnClickAddBtn, &FriendListWindow::OnAddFriend);
    Hear(_popupClanBtnWindow->OnHide, &FriendListWindow::UnChoosePlayerUserData);

    auto& profile = *_profileController;
    Hear(profile.OnRemoveUserFromClanSuccessfully, [this](auto args) {
        if (args->userId != _profileController->profileData->serverUserId) return;
        if (auto* row = FindRow(args->userId)) row->SetFriendUserNoClan();
    });
    Hear(profile.OnUpdateClanData, [this](auto args) {
        auto& player = *_profileController->profileData;
        if (!player.InClan() || player.clan->clanData->clanId != args->clanData->clanId) return;
        if (auto* row = FindRow(player.serverUserId)) row->OnUpdateClanData(*args->clanData);
    });
    Hear(profile.OnChangePlayerName, [this](String name) {
        auto* row = FindRow(_profileController->profileData->serverUserId);
        if (!row) return;
        row->playerUserData->playerName = name;
        UpdateFriend(row->playerUserData);
    });
}

void FriendListWindow::PreOpen() {
    Log::Debug("[FriendListWindow] PreOpen");
    ClearList();
    getFacebookid->SetActive(_facebookHandler->IsLoggedIn());
    _clientRpcController->Send("profile", "getAllPlayersUserDataFromFriend");
}

void FriendListWindow::LoadList(const List<Ref<PlayerUserDataFixed>>& friends) {
    ClearList();
    for (auto& player : friends) SetFriend(player->ConvertToData());
    Sort();
    ShowOnlineCount();
    Get<FriendlyBattlePanel>()->FollowProfile();
}

void FriendListWindow::ClearList() {
    for (auto* row : _friendListItemObj) ObjectPool::GiveBack(row->object);
    _friendListItemObj.clear();
}

void FriendListWindow::UpdateFriend(Ref<PlayerUserData> player) {
    SetFriend(player);
    Sort();
    ShowOnlineCount();
}

void FriendListWindow::SetFriend(Ref<PlayerUserData> player) {
    auto* row = FindRow(player->userId);
    if (!row) {
        row = ObjectPool::Take(*friendListItem->object, friendListItem->object->Parent())->Get<FriendListItem>();
        row->OnClickFriendItem.AddIfMissed(this, &FriendListWindow::OnClickFriendItem);
        _friendListItemObj.push_back(row);
    }
    row->Init(player, player->userId == _profileController->profileData->serverUserId, _time->ServerNow());
}

void FriendListWindow::RemoveRow(String userId) {
    auto* row = FindRow(userId);
    if (!row) return;
    std::erase(_friendListItemObj, row);
    ObjectPool::GiveBack(row->object);
    ShowOnlineCount();
    UpdatePopup();
}

FriendListItem* FriendListWindow::FindRow(const String& userId) const {
    auto found = std::ranges::find(_friendListItemObj, userId, &FriendListItem::UserId);
    return found == _friendListItemObj.end() ? nullptr : *found;
}

// The best first, and then by name
void FriendListWindow::Sort() {
    auto rows = _friendListItemObj;
    std::ranges::stable_sort(rows, [](auto* a, auto* b) {
        if (a->GetBattlePoints() != b->GetBattlePoints()) return a->GetBattlePoints() > b->GetBattlePoints();
        return LocalRules::IsBefore(Strings::Instance().CurrentLocale(), a->playerUserData->playerName, b->playerUserData->playerName);
    });
    for (auto* row : rows) row->object->SetOrder(row->object->Parent()->ChildCount());
    UpdatePopup();
}

void FriendListWindow::ShowOnlineCount() {
    int online = int(std::ranges::count_if(_friendListItemObj, &FriendListItem::IsOnline));
    onlineText->text = Strings::Get("str_clan_friends_online", online, int(_friendListItemObj.size()));
    Get<FriendlyBattlePanel>()->ShowFriendOnline();
}

void FriendListWindow::SetOnline(const String& userId, bool isOnline) {
    if (auto* row = FindRow(userId)) row->SetLastOnline(isOnline, _time->ServerNow());
    ShowOnlineCount();
    if (IsChosen(userId)) UpdatePopup();
}

void FriendListWindow::ShowAges() {
    for (auto* row : _friendListItemObj) row->SetLastOnline(row->IsOnline(), _time->ServerNow());
}

void FriendListWindow::SetInBattle(const String& userId, bool isInBattle) {
    Log::Debug("FRIEND {0} BATTLE {1}", isInBattle ? "START" : "FINISH", userId);
    if (auto* row = FindRow(userId)) row->SetIsInBattle(isInBattle);
    if (isInBattle || IsChosen(userId)) _popupClanBtnWindow->Hide();
}

void FriendListWindow::SetClan(const String& userId, Ref<ClanData> clan) {
    if (auto* row = FindRow(userId)) row->SetFriendUserInClan(clan);
    UpdatePopup();
}

void FriendListWindow::OnClickFriendItem(Ref<PlayerUserData> player) {
    if (player->userId == _profileController->profileData->serverUserId) return _playerProfileWindow->Show(player);
    auto* row = FindRow(player->userId);
    if (!row) return Log::Debug("[FriendListWindow] {0} is no friend any more", player->userId);
    List<int> disabled;
    auto buttons = ActionsFor(player, disabled);
    _chosenPlayerUserData = player;
    _popupClanBtnWindow->Show(buttons, disabled, row->object, PopupCommonWindow::Position::Down,
                              New<PopupCommonWindow::TagSettings>(PopupCommonWindow::TagType::Angle,
                                                                  Vector3{0, 180, 0}, Vector2{}));
}

PopupClanBtnWindow::Buttons FriendListWindow::ActionsFor(Ref<PlayerUserData> player, List<int>& disabled) {
    PopupClanBtnWindow::Buttons buttons;
    auto add = [&](const char* textId, bool isPossible, std::function<void()> action) {
        if (!isPossible) disabled.Add(buttons.Count());
        buttons.Add(textId, [=, this] {
            if (!isPossible) return;
            action();
            _popupClanBtnWindow->Hide();
        });
    };
    auto& battle = _profileController->profileData->friendlyBattleProfile;
    String opponent = battle ? battle->friendIdForFriendlyBattle : "";
    String id = player->userId;
    add("str_clan_friend_view_profile", true, [=, this] { _playerProfileWindow->Show(player); });
    if (CanInvite(*player)) add("str_clan_invite_friend_to_clan", true, [=, this] { InviteToClan(id); });
    if (player->isInBattle)
        add("str_join_friendly_battle", true, [=, this] {
            _searchMatchScreen->Show();  // with which he can give up
            _searchMatchController->JoinFriendBattle(id);
        });
    else
        add("str_offered_friendly_battle", opponent.IsNullOrEmpty() && player->isOnline,
            [=, this] { Get<FriendlyBattlePanel>()->OfferFriendlyBattle(player); });
    add("str_clan_remove_friend", opponent != id, [=, this] { RemoveFriend(id); });
    return buttons;
}

bool FriendListWindow::IsChosen(const String& userId) const {
    return _chosenPlayerUserData && _chosenPlayerUserData->userId == userId;
}

void FriendListWindow::UpdatePopup() {
    auto player = _chosenPlayerUserData;
    if (!player) return;
    _popupClanBtnWindow->Hide();
    if (auto* row = FindRow(player->userId)) row->ClickFriendItem();
}

bool FriendListWindow::CanInvite(const PlayerUserData& player) const {
    auto& profile = *_profileController->profileData;
    if (!profile.InClan() || !player.clanId.IsNullOrEmpty()) return false;
    if (player.maxBattlePoints < _clanParamsList->clanParamsData->battlePointsToOpen) return false;
    auto& clan = *profile.clan->clanData;
    bool isClosed = clan.joiningType > ClanInfo::JoiningType::InviteOnly;
    return isClosed ? profile.IsLeaderCaln() : player.battlePoints >= clan.necessaryBattlePoints;
}

void FriendListWindow::InviteToClan(const String& userId) {
    _server->Deliver("profile", "inviteFriendToClan", New<InviteFriendToClanArgs>(userId), this, [this] {
        auto& clan = _profileController->profileData->clan;
        if (clan) _analyticsController->SendClanAction(clan->clanData->name, "invitation");
        _lineTextInfoStack->Tell("str_clan_invited_user_to_clan");
    }, false);
}

void FriendListWindow::RemoveFriend(const String& userId) {
    _server->Deliver("profile", "removeFriend", New<RemoveFriendArgs>(userId, nullptr), this,
                     [this] { _lineTextInfoStack->Tell("str_clan_user_removed_from_friend"); }, false);
}

void FriendListWindow::OnReceiveUserId() {
    Sharing::ShareText(Format("{0}\n{1}/friend/?userid={2}&&time={3}", Strings::Get("str_clan_add_friedn_desc"),
                              ServiceSettings::Get().inviteUrl, _profileController->profileData->serverUserId,
                              _time->ServerNow().UnixSeconds() * 1000),
                       "Select App To Share With");
}

void FriendListWindow::ShowFriendRequestWindow() { _friendRequestWindow->Show(); }

void FriendListWindow::GetFacebookId() { _clientRpcController->Send("profile", "getFacebookId"); }

void FriendListWindow::OpenAddFriend() { _addFriendWindow->Show(); }

void FriendListWindow::OnAddFriend(String userId) {
    if (userId.IsNullOrEmpty()) return _lineTextInfoStack->Tell("str_clan_err_add_friend_empty_id");
    if (FindRow(userId)) {
        _addFriendWindow->Hide();
        return _lineTextInfoStack->Tell("str_clan_err_add_friend_already_add");
    }
    if (_server->Deliver("profile", "addFriend", New<AddFriendArgs>(userId, ""), _addFriendWindow.Value(),
                         &AddFriendWindow::Hide, false))
        _addFriendWindow->Get<GroupFader>()->isInteractable = false;  // so that he asks once
}

}
