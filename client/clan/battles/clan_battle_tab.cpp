#include "client/clan/battles/clan_battle_tab.h"
#include "base/log/log.h"
#include "base/values/or_empty.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/special/clan_battle_deck_window.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/rpc/clan_user/clan_battle.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/server_requests.h"
#include "client/shop/card_crafting_window.h"
#include "client/ui/menu_timers.h"
#include "client/ui/popups/guide_window.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "engine/outside/haptics.h"
#include "engine/ui/scroll_view.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

constexpr int64_t WarEndsLater = 15'000;  // milliseconds, in which the server gets done with the war
constexpr float UPDATE_BATTLE_DATA_TIME = 10;

void ClanBattleTab::OnEnabled() {
    auto& profile = *_profileController;
    Hear(profile.OnSetClanWarDataToBattleSuccess, &ClanBattleTab::OnSetClanWarData);
    Hear(profile.OnSetClanWarDataToBattleUnsuccess, &ClanBattleTab::OnNoClanWarData);
    Hear(profile.OnReceiveClanWarEndRewardToBattle, &ClanBattleTab::OnReceiveEndReward);
    Hear(profile.OnEndClanBattle, &ClanBattleTab::ShowOwnBattles);
    Hear(profile.OnEndClanBattle, &ClanBattleTab::OfferCrafting);  // of one that he has left for the menu
    Hear(profile.OnResetClanBattleTimer, &ClanBattleTab::ShowOwnBattles);
    Hear(profile.OnUpdateClanBattlesCount, &ClanBattleTab::ShowOwnBattles);
    Hear(profile.OnUpdateClanBattlesTime, &ClanBattleTab::ShowOwnBattles);
    Hear(profile.OnUpdateClanBattleData, &ClanBattleTab::OnUpdateClanBattleData);
    Hear(profile.OnRemoveUserFromClanSuccessfully, [this](auto) { if (!InClan()) ShowNoClan(); });
    Hear(profile.OnChangePlayerName, [this](String name) {
        if (auto* own = RowOf(_profileController->profileData->serverUserId)) own->SetPlayerName(name);
    });
    Hear(_clanUser->OnEndFindMatchClanBattleForce, &ClanBattleTab::Seek);
    Hear(resetTimer->OnTimerEnd, [this] {
        _clientRpcController->Send("clanUser", "endResetBattleTimer");
    });
    Hear(timerStartClanWar->OnTimerEnd, [this] {  // again and again while the war begins late
        _clientRpcController->Send("clanUser", "getClanWarDataToBattle");
    });
    Hear(timerEndClanWar->OnTimerEnd, &ClanBattleTab::EndWar);
}

// A clan battle may have brought the last shard for a card.
void ClanBattleTab::OfferCrafting() {
    auto& player = _profileController->profileData;
    if (player && player->InClan() && player->cardCraftingProfile->isNeedShowWindow) _cardCraftingWindow->ShowLine();
}

bool ClanBattleTab::InClan() const { return _profileController->profileData->InClan(); }

void ClanBattleTab::Open() {
    ShowNation();
    if (IsLocked()) return;
    if (!InClan()) return ShowNoClan();
    if (_state <= NoClan) Show(Unknown);
    auto& clan = *_profileController->profileData->clan->clanData;
    clanName->text = clan.name;
    clanBadge->Show(_referencesContainers->iconResourcesCommon->GetBadgeIcon(clan.badgeType));
    _triggerSystem->SetBoolParameter(TriggerBoolParameters::is_clan_war_start, true);
    if (_allowUpdateBattleData || !_profileController->profileData->clanWarBattleData) {  // a new login knows of no war
        _allowUpdateBattleData = false;
        DoAfterDelay(UPDATE_BATTLE_DATA_TIME, [this] { _allowUpdateBattleData = true; });
        GetClanWarData();
    } else if (_profileController->profileData->OwnWar()) {
        ShowOwnBattles();
        CheckStart();
        CheckEnd();
    }
}

void ClanBattleTab::Close() {
    for (auto* timer : {&resetTimer, &timerStartClanWar, &timerEndClanWar}) (*timer)->Stop();
}

void ClanBattleTab::GetClanWarData() {
    _server->Ask("clanUser", "getClanWarDataToBattle", New<EmptyArgs>(), {
        Answer(_profileController->OnSetClanWarDataToBattleSuccess),
        Answer(_profileController->OnSetClanWarDataToBattleUnsuccess)});
}

void ClanBattleTab::OnSetClanWarData() {
    ShowMembers();
    CheckWarState();
}

void ClanBattleTab::OnNoClanWarData(Ref<SetClanWarDataToBattleUnsuccessArgs> args) {
    args->inClan ? CheckWarState() : ShowNoClan();
}

void ClanBattleTab::CheckWarState() {
    auto& war = *_profileController->profileData->clanWarBattleData;
    bool isOver = DateTime::FromUnixMilliseconds(war.timeEndClanWar) <= _time->ServerNow();
    war.inClanWarGroup && !isOver ? ShowRunning() : ShowNotRunning();
}

void ClanBattleTab::Show(State state) {
    _state = state;
    ShowPlayable(MayPlay());
    clanBadge->object->SetActive(state != NoClan);
    pnlMembers->SetActive(state == Running);
    pnlStartClanWar->SetActive(state == NoClan || state == NotRunning);
    pnlBottom->SetActive(state != NoClan);
    joinClanBtn->SetActive(state == NoClan);
    pnlClanUnlock->SetActive(false);
    timerStartClanWar->object->SetActive(state == NotRunning);
    timerEndClanWar->object->SetActive(state == Running);
    if (MayPlay()) return ShowOwnBattles();
    influencePoints->text = "0";
    ShowBattles(0);
    HideReset();
}

void ClanBattleTab::ShowNoClan() {
    HideDeck();
    Show(NoClan);
    clanName->text = clanBattleTittle->text = Strings::Get("str_player_no_clan");
    if (_menuUnlocks->AreClansOpen()) return;
    pnlStartClanWar->SetActive(false);
    joinClanBtn->SetActive(false);
    pnlClanUnlock->SetActive(true);
    auto alliance = _battlePointsRewardList->GetBattlePointsRewardById("alliance");
    clanUnlockTitle->text = Strings::Get("str_lock_screen_clan_title");
    clanUnlockDescription->text = Strings::Get("str_lock_screen_clan_description", alliance ? alliance->battlePoints : 0);
}

void ClanBattleTab::ShowNotRunning() {
    Show(NotRunning);
    clanBattleTittle->text = Strings::Get("str_clan_battle_clan_war_not_start");
    pnlMembers->GetBelow<ScrollView>(true)->SetPosition({0, 1});  // the next war's list begins with its best
    CheckStart();
}

void ClanBattleTab::ShowRunning() {
    Show(Running);
    CheckEnd();
}

void ClanBattleTab::ShowOwnBattles() {
    auto own = _profileController->profileData->OwnWar();
    if (!own || !MayPlay()) return;
    influencePoints->text = std::to_string(own->influencePoints);
    ShowBattles(own->countBattles);
    bool isFull = own->countBattles >= _clanWarParamsList->clanParamsData->maxClanBattleCount;
    bool isOver = DateTime::FromUnixMilliseconds(own->timeResetBattle) <= _time->ServerNow();
    isFull && !isOver ? HideReset() : ShowReset(own->timeResetBattle);
}

void ClanBattleTab::CheckStart() {
    if (auto war = _profileController->profileData->clanWarBattleData)
        Count(*timerStartClanWar, war->timeStartClanWar + WarEndsLater);
}

void ClanBattleTab::CheckEnd() {
    if (auto war = _profileController->profileData->clanWarBattleData)
        Count(*timerEndClanWar, war->timeEndClanWar + WarEndsLater);
}

void ClanBattleTab::EndWar() {
    if (!InClan()) return ShowNoClan();
    ShowNotRunning();
    HideDeck();
    if (_allowUpdateBattleData)
        _clientRpcController->Send("clanUser", "getEndClanWarRewardFromBattle");
}

void ClanBattleTab::HideDeck() {
    if (_clanBattleDeckWindow->isShowing) _clanBattleDeckWindow->Hide();
}

void ClanBattleTab::OnReceiveEndReward(Ref<ReceiveClanWarEndRewardToBattleArgs> args) {
    if (_clanBattleDeckWindow->isShowing) _lineTextInfoStack->Tell("str_clan_war_end_info");
    HideDeck();
    args->clanWarIsGoOn ? ShowRunning() : ShowNotRunning();
    if (_searchMatchController->IsSeeking(BattleType::ClanBattle)) _searchMatchScreen->OnCancelClick();
}

// Whoever has won the most influence stands first.
void ClanBattleTab::ShowMembers() {
    if (!InClan()) return;
    auto influence = [](auto& member) { return member->userClanWarData ? member->userClanWarData->maxInfluencePoints : 0; };
    auto members = OrEmpty(_profileController->profileData->clan->membersData).Copy();
    members.Sort([&](auto& a, auto& b) { return influence(a) > influence(b); });
    int place = 0;
    _clanBattleUserItem.Show(
        *member, members,
        [this](MemberClanBattleItem& row) { row.OnShowClanMemberInfo.Add(this, &ClanBattleTab::OnClanMemberClick); },
        [&](MemberClanBattleItem& row, PlayerUserData& data) {
            row.Init(&data, ++place, data.userId == _profileController->profileData->serverUserId,
                     _playerProfileWindow->NameColor(data.playerNameMode));
        });
}

MemberClanBattleItem* ClanBattleTab::RowOf(const String& userId) {
    return _clanBattleUserItem.Find([&](auto& row) { return row.playerUserData->userId == userId; });
}

void ClanBattleTab::OnUpdateClanBattleData(Ref<UpdateClanBattleDataArgs> args) {
    if (auto* row = RowOf(args->userId)) row->UpdateCountBattlesAndInfluence(args->countBattles, args->influencePoints);
}

void ClanBattleTab::OnClanMemberClick(Ref<PlayerUserData> member) { _playerProfileWindow->Show(member); }

bool ClanBattleTab::IsOpenForPlay() {
    if (_state == NoClan) _lineTextInfoStack->Tell("str_clan_battle_you_need_join_to_clan");
    if (_state == NotRunning) _lineTextInfoStack->Tell("str_clan_battle_clan_war_not_start");
    return _state == Running;
}

void ClanBattleTab::OnPlayBtn() {
    if (!IsOpenForPlay()) return;
    if (!_profileController->profileData->userInClanDynamicData)
        return Log::Debug("[Clan Battle Tab] Tried to play, but user's clan data is null");
    auto own = _profileController->profileData->OwnWar();
    if (!own) return Log::Debug("[Clan Battle Tab] Tried to play, but clan war data is null");
    if (own->cardsInHand.IsNull() || own->allCards.IsNull())
        return Log::Debug("[Clan Battle Tab] Tried to play, but cards data is null");
    if (own->cardsInHand.Count() < _clanWarParamsList->clanParamsData->minCardsForWar) {
        _lineTextInfoStack->Tell("str_clan_battle_create_deck");
        return _clanBattleDeckWindow->Show();
    }
    if (own->countBattles < 1) return _lineTextInfoStack->Tell("str_clan_battle_no_battles");
    _profileController->Vibrate(Haptics::Success);
    Seek();
}

void ClanBattleTab::Seek() {
    Log::Debug("[Clan Battle Tab] Start clan battle: {0}", ArenaLoader::arenaName);
    _searchMatchScreen->Show();
    _searchMatchController->FindMatchClanBattle();
}

void ClanBattleTab::OnDeckBtn() {
    if (IsOpenForPlay()) _clanBattleDeckWindow->Show();
}

void ClanBattleTab::OnJoinClanBtn() { _panelClanTabs->OpenAt(PanelClanTabsType::SearchChat); }
void ClanBattleTab::OnShowClanWarMapBtn() { _panelClanTabs->OpenAt(PanelClanTabsType::WarMap); }

void ClanBattleTab::OnShowGuideBtn() { _guideWindow->Show(GuideWindow::GuideType::ClanWar); }

}
