#include "client/clan/clan_marks.h"
#include "client/clan/buildings/building_state.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/rpc/clan_user/invitation.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/client_rpc_controller.h"
#include "common/data/friendly_battle.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void MarkClanBuilds::Listen() {
    auto& profile = *_profileController;
    CountAfter(profile.OnSetClanBuildDataSuccess);
    CountAfter(profile.OnClanBuildDonateSuccess);
    CountAfter(profile.OnClanBuildForceTimeSuccess);
    CountAfter(profile.OnClanBuildBuildingCompleteSuccess);
    CountAfter(profile.OnGetClanBuildRewardSuccess);
    CountAfter(profile.OnResetClanBuildDonateTimer);
    CountAfter(profile.OnResetClanBuildForceTimeTimer);
    CountAfter(profile.OnResetClanBuildForceTimeAdsTimer);
    CountAfter(profile.OnJoinToClanSuccessfully);
    CountAfter(profile.OnLeaveClanSuccessfully);
    CountAfter(profile.OnRemoveUserFromClanSuccessfully);
    CountAfter(profile.OnUpdateClanBuildMark);
    CountAfter(profile.OnUpdateClanMarkSocial);
}

void MarkClanBuilds::CheckMarks() {
    if (!_profileController->profileData->clanBuildProfile) _clientRpcController->Send("clanUser", "getClanBuildData");
    Mark::CheckMarks();
}

int MarkClanBuilds::Count() {
    auto& player = *_profileController->profileData;
    int count = player.clanBuildProfile && player.InClan() ? CountRewards() + CountActions() : 0;
    _profileController->UpdateClanBuildMarkInSocial(count);
    return count;
}

int MarkClanBuilds::CountRewards() const {
    auto& player = *_profileController->profileData;
    auto times = OrEmpty(OwnState(player)->rewardBuildDailyTime);
    int count = 0;
    for (int i = 0; i < times.Count(); ++i)
        count += DateTime::FromUnixMilliseconds(times[i]) <= _time->ServerNow() && LevelOf(*player.clanBuildProfile, i) > 0;
    return count;
}

// For the building under way he gives ammo, or speeds it up by dog tags and by an ad, each as often as a day allows.
int MarkClanBuilds::CountActions() const {
    auto& player = *_profileController->profileData;
    auto& clan = *player.clanBuildProfile;
    auto today = OwnState(player);
    auto& buildings = _clanBuildParamsList->clanParamsData->buildsList;
    if (clan.currentBuildIndex >= buildings.Count()) return 0;  // also if the server has no buildings at all
    auto& levels = buildings[clan.currentBuildIndex]->levels;
    int level = LevelOf(clan, clan.currentBuildIndex);
    if (level >= levels.Count()) return 0;
    auto isFree = [&](int64_t reset, int count, int limit) {
        return DateTime::FromUnixMilliseconds(reset) <= _time->ServerNow() || count < limit;
    };
    if (clan.step == 0)
        return isFree(today->donatePerDayTime, today->donatePerDayCount, OrEmpty(levels[level]->donateList).Count());
    if (clan.step == 1)
        return isFree(today->forceTimePerDayTime, today->forceTimePerDayCount, 1) +
               isFree(today->forceTimeAdsPerDayTime, today->forceTimeAdsPerDayCount, 1);
    return 0;
}

static int FriendRequests(const ProfileController& profile) {
    auto& requests = profile.profileData->inviteFriendsProfile->friendRequest;
    return requests.IsNull() ? 0 : requests.Count();
}
static bool WaitsFriendForBattle(const ProfileController& profile) {
    auto& battle = profile.profileData->friendlyBattleProfile;
    return battle && !battle->friendIdForFriendlyBattle.IsNullOrEmpty() && !battle->myOffer;
}
// 1 if a friend has invited him to a clan, whom the device remembers
static int CountInvitation(const ProfileController& profile) {
    auto& player = *profile.profileData;
    auto& invitation = player.inviteFriendToClanRequestData;
    if (!invitation || player.InClan() || invitation->fromUserId.IsNullOrEmpty()) return 0;
    profile.playerData->friendRequest = invitation->fromUserId;
    return 1;
}

void MarkFriendRequest::Listen() {
    CountAfter(_profileController->OnNewFriendRequest);
    CountAfter(_profileController->OnRemoveFriendRequest);
    CountAfter(_profileController->OnRemoveAllFriendRequest);
}
int MarkFriendRequest::Count() { return FriendRequests(*_profileController); }

void MarkFriendsList::Listen() {
    CountAfter(_profileController->OnShowRequestFriendlyBattle);
    CountAfter(_profileController->OnHideRequestFriendlyBattle);
    CountAfter(_profileController->OnNewFriendRequest);
    CountAfter(_profileController->OnRemoveFriendRequest);
    CountAfter(_profileController->OnRemoveAllFriendRequest);
}
int MarkFriendsList::Count() {
    return (FriendRequests(*_profileController) > 0) + WaitsFriendForBattle(*_profileController);
}

void MarkSearchChat::Listen() { Hear(_profileController->OnUpdateClanChatMark, &MarkSearchChat::SetUnread); }
void MarkSearchChat::SetUnread(int count) {
    bool isOpen = _panelClanTabs->IsChatOpen();
    if (isOpen) _profileController->SelectReadingChatReadMessageList();
    _unread = isOpen ? 0 : count;
    CheckMarks();
}

void MarkSearchClan::Listen() {
    CountAfter(_profileController->OnPreUpdateProfile);
    CountAfter(_profileController->OnInviteFriendToClanRequest);
    CountAfter(_profileController->OnDeclineJoinToClan);
    CountAfter(_profileController->OnAcceptJoinToClanOpenClanInfo);
    CountAfter(_profileController->OnJoinToClanSuccessfully);
    CountAfter(_profileController->OnClanCreateSuccessfully);
    CountAfter(_profileController->OnJoinToClanUnSuccessfully);
    CountAfter(_profileController->OnGetClanInformationUnSuccessfully);
}
int MarkSearchClan::Count() { return CountInvitation(*_profileController); }

void MarkSocial::Listen() {
    auto& profile = *_profileController;
    CountAfter(profile.OnPreUpdateProfile);
    CountAfter(profile.OnInviteFriendToClanRequest);
    CountAfter(profile.OnDeclineJoinToClan);
    CountAfter(profile.OnAcceptJoinToClanOpenClanInfo);
    CountAfter(profile.OnJoinToClanSuccessfully);
    CountAfter(profile.OnClanCreateSuccessfully);
    CountAfter(profile.OnJoinToClanUnSuccessfully);
    CountAfter(profile.OnGetClanInformationUnSuccessfully);
    CountAfter(profile.OnShowRequestFriendlyBattle);
    CountAfter(profile.OnHideRequestFriendlyBattle);
    CountAfter(profile.OnNewFriendRequest);
    CountAfter(profile.OnRemoveFriendRequest);
    CountAfter(profile.OnRemoveAllFriendRequest);
    Hear(profile.OnUpdateClanBuildMarkInSocial, [this](int count) {
        _clanBuildMarkValue = count;
        CheckMarks();
    });
    Hear(profile.OnUpdateClanChatMark, [this](int count) {
        _clanChatMarkValue = _panelClanTabs->IsChatOpen() ? 0 : count;
        CheckMarks();
    });
}

// Now all others are awake: the chat and the buildings tell what they have.
void MarkSocial::OnBegin() {
    if (!_profileController->profileData) return;
    _horizontalScrollSnap->OnScreenPostOpen.Add(this, &MarkSocial::SeeScreen);
    _profileController->UpdateClanChatMark();
    _profileController->UpdateClanMarkSocial();
}

bool MarkSocial::HasNewScreen() const {
    return !_profileController->playerData->isSawClanScreen && _menuUnlocks->AreClansOpen();
}

void MarkSocial::SeeScreen(int screen) {
    if (PanelScreenType(screen) != PanelScreenType::Clans) return;
    if (HasNewScreen()) {
        _profileController->playerData->isSawClanScreen = true;
        _profileController->SaveProfile();
    }
    CheckMarks();
}

int MarkSocial::Count() {
    auto& profile = *_profileController;
    return HasNewScreen() + CountInvitation(profile) + WaitsFriendForBattle(profile) + (FriendRequests(profile) > 0) +
           _clanBuildMarkValue + (profile.profileData->InClan() ? _clanChatMarkValue : 0);
}

}
