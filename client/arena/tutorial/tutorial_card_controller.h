#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class TutorialSquad;

// Takes the player's cards to the first battles, which run on the device, and tells the guide of his first squads.
class TutorialCardController : public BaseBehaviour {
public:
    CLASS(TutorialCardController, BaseBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class BottomPanelView>) _bottomPanelView,
        (Reference<class LockPanel>) _lockPanel,
        (Reference<class TutorialAIController>) _tutorialAIController,
        (Reference<class TutorialArenaLoader>) _tutorialArenaLoader)

    void ActivateCardAtLane(CardInfo::CardType card, BattleInfo::Lane lane);
    void ActivateCardAtPos(CardInfo::CardType card, Vector3 pos);
    // Where an enemy's grenadiers are, else his base, else the point.
    Vector2 CorrectionPos(Vector2 point) const;

    void OnWake() override { BuildUp(); }
    void OnBegin() override;

private:
    void Activate(Ref<CardActivationInfo> card);
    void OnPlaySquad(TutorialSquad& squad, const CardActivationInfo& card);
    void OnFirstBattle(const CardActivationInfo& card);
    void OnSecondBattle(const CardActivationInfo& card);
    void OnThirdBattle(const CardActivationInfo& card);
    Routine AwaitFirstSquad();
    void ReportSummon(const char* event, const CardActivationInfo& card);

    bool isFirstSquad = false, isSecondSquad = false;  // of the player has come
};

}
