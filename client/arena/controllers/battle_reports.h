#pragma once
#include "client/common/analytics/analytics_controller.h"
#include "common/base_behaviour.h"
#include "common/data/chest.h"
#include "common/data/squad.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct GameResultArgs;
struct UsageCardDeckElement;

// What analytics hears of a match: how it began, each card that the player has played, and how it ended.
//
// battle_reports.cpp sends the reports, battle_report_names.cpp names who has played with what.
class BattleReports : public BaseBehaviour {
public:
    CLASS(BattleReports, BaseBehaviour)
    NEEDS(
        (AnalyticsController*) _analyticsController,
        (ArenasInfoList*) _arenasInfoList,
        (class CardToSquadController*) _cardToSquadController,
        (class CardsList*) _cardsList,
        (class GameState*) _gameState,
        (class GlobalController*) _globalController,
        (class ProfileController*) _profileController,
        (class RaidProfileController*) _raidProfileController,
        (Reference<class ArenaTimer>) _arenaTimer,
        (Reference<class TreasureArenaTimer>) _treasureArenaTimer,
        (Reference<class BottomPanelView>) _bottomPanelView,
        (Reference<class PlayerController>) _playerController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class SquadsController>) _squadsController)

    static constexpr int TimeOfTheClock = -1;  // instead of the seconds that the match has lasted

    void SendMatchStart();
    void CardAnalyticsUpdateList(CardInfo::CardType type, BattleInfo::Lane lane, Vector3 pos);  // a card is played
    void AddCardEnemyToAnalytic(Ref<SquadSpawnData> squadData);
    void SendBattleEnd(const GameResultArgs& end, int matchTime = TimeOfTheClock);
    int GetUseCardsCount() const;  // how often the player has played a card of his deck

    void OnWake() override { BuildUp(); }

private:
    using Texts = AnalyticsController::Texts;

    void SendBattleProcess(CardInfo::CardType type, BattleInfo::Lane lane, Vector3 pos);
    List<Texts> Combatants(WarringGroup side) const;
    List<Texts> Hand() const;
    String LevelOf(CardInfo::CardType card, const char* what) const;
    float HpOfBase(WarringGroup side) const;
    void CountStart();
    void CountEnd(BattleType battleType, const String& result, int matchTime);
    void CheckTutorialBattleStart();
    void CheckTutorialBattleEnd(const String& result, int cards, int flagTanks);
    void RaiseBattlePointsCap();

    int UseCount(CardInfo::CardType type) const;
    int GetUpgrader() const;
    BattleType Kind(BattleType type) const;  // the last one instead of none
    String GetEnemyName();
    String GetEnemyNameAF(BattleType type);
    void LookUpEvent();
    String GetDeckCode(bool isAF) const;
    String GetDeckOpponentCode(List<Ref<UsageCardDeckElement>> deck) const;
    String GetBattleType(BattleType type) const;

    struct CardAnalyticData {
        CardInfo::CardType type;
        int useCount, level;
    };
    std::vector<CardAnalyticData> _cardsAnalyticList;  // in the order in which the player first played them
    List<Texts> _cardsEnemyList;
    String _battleIdAnalytic;
    String _eventIdAnalytic = "";
    int _eventLevelAnalytic = 1;
};

}
