#include "client/mainmenu/search_match_controller.h"
#include "base/log/log.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/match_finder/match_finder.h"
#include "client/ui/waiting_window.h"
#include "common/content/references_containers.h"
#include "common/data/event.h"
#include "engine/frame/frame.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr float LongestCover = 60;  // seconds

// A friend's battle is measured from the last search, or else from here.
void SearchMatchController::OnWake() {
    BuildUp();
    _timeSearchBegin = _time->ClientNow();
}

void SearchMatchController::OnEnabled() {
    Hear(Frame::onFocus, [this](bool hasFocus) { if (!hasFocus) EndCoveredSearch(); });
    Hear(Frame::onPause, [this](bool isPause) { if (isPause) EndCoveredSearch(); });
}

void SearchMatchController::FindMatch() { Seek(BattleType::MainBattle, &MatchFinder::FindMatch); }
void SearchMatchController::FindMatchTryGermanDeck() {
    Seek(BattleType::TryGermanDeck, &MatchFinder::FindMatchTryGermanDeck);
}
void SearchMatchController::FindMatchClanBattle() { Seek(BattleType::ClanBattle, &MatchFinder::FindMatchClanBattle); }
void SearchMatchController::FindMatchRaidBattle() {
    Log::Debug("Старт рейдового боя");
    Seek(BattleType::RaidBattle, &MatchFinder::FindMatchRaidBattle);
}
void SearchMatchController::FindMatchTreasureBattle() {
    Seek(BattleType::TreasureBattle, &MatchFinder::FindMatchTreasureBattle);
}

void SearchMatchController::FindMatchEvent(int stage) {
    _isEventMatch = true;
    _beginDogTags = _profileController->profileData->dogTags;
    Seek(BattleType::EventBattle, [=](MatchFinder& finder) { finder.FindMatchEvent(stage); });
}

void SearchMatchController::Seek(BattleType type, std::function<void(MatchFinder&)> ask) {
    if (type != BattleType::EventBattle) Log::Debug("[SearchMatchController] FindMatch");
    Await(type);
    ask(*_matchFinder);
    _timeSearchBegin = _time->ClientNow();
    ReportClick();
}

void SearchMatchController::CoverSearch() {
    _cover = _waitingWindow->Cover();
    Stop(_coverEnd);
    _coverEnd = DoAfterDelay(LongestCover, [this] { EndCoveredSearch(); });
}

void SearchMatchController::EndCoveredSearch() { if (_cover) CancelSearchMatch(); }

void SearchMatchController::Await(BattleType type) {
    _isSeeking = true;
    _profileController->SetTypeLastBattle(int(type));
    _matchFinder->OnMatchStarted.AddIfMissed(this, &SearchMatchController::OnMatchStarted);
}

void SearchMatchController::StopAwaiting() {
    _isSeeking = false;
    _matchFinder->OnMatchStarted.Remove(this, &SearchMatchController::OnMatchStarted);
}

void SearchMatchController::JoinFriendBattle(String userId) {
    Await(_profileController->playerData->typeLastBattle);
    _matchFinder->FindFriendMatch(userId);
}

void SearchMatchController::OfferFriendlyMatch() { Await(BattleType::FriendlyBattle); }

void SearchMatchController::AcceptFriendlyBattle() {
    Await(BattleType::FriendlyBattle);
    ReportClick();
}

bool SearchMatchController::IsSeeking(BattleType type) const {
    return _isSeeking && _profileController->playerData->typeLastBattle == type;
}

// A match that was found meanwhile is played all the same: the opponent is there already.
void SearchMatchController::CancelSearchMatch() {
    if (!std::exchange(_isSeeking, false)) return;
    _cover = nullptr;
    _globalController->isFriendlyBattle = false;  // which nobody waits for any more
    _analyticsController->SendBattleCancel(NextBattle(), TypeForAnalytics());
    _matchFinder->CloseSearchMatch();
}

void SearchMatchController::OnMatchStarted(String arenaName, int playerId, bool isWithBot) {
    Log::Debug("[SearchMatchController] OnMatchStarted, arenaName: {0} playerId {1}", arenaName, playerId);
    StopAwaiting();
    if (auto type = _matchFinder->battleType; type != BattleType::None) _profileController->SetTypeLastBattle(int(type));
    OnMatchStartedEvent();
    _analyticsController->SendMatchMaking(NextBattle(), TypeForAnalytics());
    ReportEventPrice("Rates", "event_start_Rates");
    ReportEventPrice("Alps", "alps_retry");
    ReportClanWarDeck();
    _profileController->SetSearchMatchTime(float((_time->ClientNow() - _timeSearchBegin).TotalSeconds()));

    ArenaLoader::arenaName = arenaName;
    ArenaLoader::arenaSide = playerId == 0 ? BattleInfo::ArenaSide::Front : BattleInfo::ArenaSide::Back;
    ArenaLoader::isWithBot = isWithBot;
    _globalController->isBeginBattle = true;
    _globalController->isRestoreMode = true;  // the arena asks how the match stands
    _globalController->LoadScene("arena");
}

int SearchMatchController::NextBattle() { return _profileController->GetBattleNumber() + 1; }

String SearchMatchController::TypeForAnalytics() {
    switch (_profileController->playerData->typeLastBattle) {
        case BattleType::FriendlyBattle: return "call";
        case BattleType::ClanBattle: return "clan";
        case BattleType::RaidBattle: return "raid";
        case BattleType::TreasureBattle: return "bounty_hunt";
        case BattleType::EventBattle: return "event";
        case BattleType::TryGermanDeck: return "try_german_deck";
        default: return "main";
    }
}

void SearchMatchController::ReportClick() { _analyticsController->SendBattleClick(NextBattle(), TypeForAnalytics()); }

void SearchMatchController::ReportEventPrice(const char* eventId, const char* source) {
    auto& profile = _profileController->profileData;
    if (!_isEventMatch || !profile || !profile->playerEventProfile || !profile->playerEventProfile->eventInfo) return;
    if (profile->playerEventProfile->eventInfo->eventId != eventId) return;
    _isEventMatch = false;
    int spent = _beginDogTags - profile->dogTags;
    if (spent > 0) _analyticsController->SendExpendCurrency("hard", source, spent, profile->dogTags, spent, source);
}

void SearchMatchController::ReportClanWarDeck() {
    auto& profile = *_profileController->profileData;
    auto war = profile.InClan() ? profile.OwnWar() : nullptr;
    if (_profileController->playerData->typeLastBattle != BattleType::ClanBattle || !war) return;
    List<AnalyticsController::Texts> cards;
    for (auto card : war->allCards)
        cards.Add({{"name", _referencesContainers->cardIdContainer->GetMiniId(card)},
                   {"level", std::to_string(profile.GetCardLevel(card) + 1)}});
    _analyticsController->SendClanAction(profile.clan->clanData->name, "war_deck",
                                         _profileController->GetClanWarGroupId(),
                                         AnalyticsController::DictToJsonList(cards));
}

}
