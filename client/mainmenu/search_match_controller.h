#pragma once
#include <functional>
#include "base/values/date_time.h"
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

// Seeks a match for every kind of battle that begins in the menu, and leaves for the arena once the server has found
// one. Whoever starts a search shows the player that he waits.
class SearchMatchController : public BaseBehaviour {
public:
    CLASS(SearchMatchController, BaseBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class GlobalController*) _globalController,
        (class MatchFinder*) _matchFinder,
        (class ProfileController*) _profileController,
        (Time*) _time,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class WaitingWindow>) _waitingWindow)

    void FindMatch();
    void FindMatchEvent(int stage);
    void FindMatchTryGermanDeck();
    void FindMatchClanBattle();
    void FindMatchRaidBattle();
    void FindMatchTreasureBattle();
    void EndFindMatchClanBattle() { StopAwaiting(); }

    // For a search without a screen of its own: the player waits behind a cover. "Back" ends it, and leaving the game.
    // Not every phone has that key, so it also ends by itself after a minute.
    void CoverSearch();
    void EndCoveredSearch();

    // With a friend. The friends window itself asks the server.
    void JoinFriendBattle(String userId);  // which that friend has offered
    void OfferFriendlyMatch();
    void EndOfferFriendlyMatch() { if (IsSeeking(BattleType::FriendlyBattle)) StopAwaiting(); }
    void AcceptFriendlyBattle();

    void CancelSearchMatch();  // if there is one that has found nobody yet
    bool IsSeeking(BattleType type) const;

    Event<> OnMatchStartedEvent;  // a match is found, and the scene about to change

    void OnWake() override;
    void OnEnabled() override;

private:
    void Seek(BattleType type, std::function<void(MatchFinder&)> ask);
    void Await(BattleType type);
    void StopAwaiting();
    void OnMatchStarted(String arenaName, int playerId, bool isWithBot);

    int NextBattle();
    String TypeForAnalytics();
    void ReportClick();
    void ReportEventPrice(const char* eventId, const char* source);
    void ReportClanWarDeck();

    bool _isSeeking = false;
    std::shared_ptr<void> _cover;
    RoutineHandle _coverEnd = 0;
    DateTime _timeSearchBegin;
    int _beginDogTags = 0;       // before the event's battle was paid
    bool _isEventMatch = false;  // what it cost is yet to be reported
};

}
