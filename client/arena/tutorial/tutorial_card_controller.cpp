#include "client/arena/tutorial/tutorial_card_controller.h"
#include "base/log/log.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/tutorial/tutorial_ai_controller.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "client/ui/lock_panel.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

using enum TriggerBoolParameters;
using Step = TutorialTriggersList;

void TutorialCardController::OnBegin() {
    if (auto& battle = _tutorialArenaLoader->battle)
        battle->cards.OnPlaySquad.Add(this, &TutorialCardController::OnPlaySquad);
}

void TutorialCardController::ActivateCardAtLane(CardInfo::CardType card, BattleInfo::Lane lane) {
    Activate(New<CardActivationInfo>(card, lane));
    if (_tutorialArenaLoader->battle->setup.step == 1 && !isFirstSquad) Start(AwaitFirstSquad());
}

void TutorialCardController::ActivateCardAtPos(CardInfo::CardType card, Vector3 pos) {
    Activate(New<CardActivationInfoWithPos>(card, Vector2{pos.x, pos.z}, 0));
}

// In the third battle the commander has to wait for his lesson.
void TutorialCardController::Activate(Ref<CardActivationInfo> card) {
    auto& battle = *_tutorialArenaLoader->battle;
    auto data = battle.setup.cards.Get(card->cardType);
    bool isCommander = data && data->isCommander;
    if (isCommander && battle.setup.step == 1 && _triggerSystem->GetBoolValue(is_arena_take_general) == false) return;
    battle.cards.Activate(card);
    if (isCommander) _bottomPanelView->ShowCards();
}

void TutorialCardController::OnPlaySquad(TutorialSquad&, const CardActivationInfo& card) {
    _bottomPanelView->ShowCards();
    auto step = _tutorialArenaLoader->battle->setup.step;
    if (step == -1) OnFirstBattle(card);
    if (step == 0) OnSecondBattle(card);
    if (step == 1) OnThirdBattle(card);
}

void TutorialCardController::OnFirstBattle(const CardActivationInfo& card) {
    if (!isFirstSquad && card.cardType == CardInfo::CardType::DeployRookie) {
        isFirstSquad = true;
        _triggerSystem->NotifyEventHappened(TriggerEvents::arena_deploy_first);
        _analyticsController->SendTutorial(Step::tutorial_arena_deploy_first);
        ReportSummon("Tutorial_04_Summon", card);
        Log::Debug("[TryToPlaySpawnCard] _isFirstSquad");
    } else if (!isSecondSquad) {
        isSecondSquad = true;
        _triggerSystem->DisposeTrigger(NameOf(Step::tutorial_arena_deploy_second));
        for (auto flag : {is_player_not_active, is_check_wait_message_in_game, is_deploy_second})
            _triggerSystem->SetBoolParameter(flag, true);
        Log::Debug("[TryToPlaySpawnCard] _isSecondSquad {0}", NameOf(card.cardType));
        _analyticsController->SendTutorial(Step::tutorial_arena_deploy_second);
        ReportSummon("Tutorial_05_Summon", card);
    }
}

void TutorialCardController::OnSecondBattle(const CardActivationInfo& card) {
    if (isSecondSquad) return;
    if (!isFirstSquad) {
        _triggerSystem->SetBoolParameter(is_deploy_rookie, true);
        _triggerSystem->NotifyEventHappened(TriggerEvents::arena_deploy_rookie);
        _analyticsController->SendTutorial(Step::tutorial_arena_step_1_player_not_active_before_game);
    }
    (isFirstSquad ? isSecondSquad : isFirstSquad) = true;
    ReportSummon("Tutorial_15_Summon", card);
}

// In the third battle the lesson about the commander follows at once.
Routine TutorialCardController::AwaitFirstSquad() {
    auto touches = _lockPanel->Hold();
    co_await Until([this] { return !_tutorialArenaLoader->AwaitsSquad(); });
}

void TutorialCardController::OnThirdBattle(const CardActivationInfo& card) {
    if (std::exchange(isFirstSquad, true)) return;
    _triggerSystem->SetBoolParameter(is_arena_take_general, true);
    _analyticsController->SendTutorial(Step::tutorial_arena_step_2_player_not_active_before_game);
    ReportSummon("Tutorial_26_Summon", card);
    _tutorialAIController->Run();
}

void TutorialCardController::ReportSummon(const char* event, const CardActivationInfo& card) {
    _analyticsController->SendTutorialWithParamToProductAnalytics(
        event, {{"Line", NameOf(card.lane)}, {"Type", "Swipe"}});
}

Vector2 TutorialCardController::CorrectionPos(Vector2 point) const {
    auto enemies = _tutorialArenaLoader->battle->squads.GetAllSquadsByPlayer(WarringGroup::Enemy);
    for (auto type : {SquadInfo::SquadType::Grenadiers, SquadInfo::SquadType::Base})
        for (auto* squad : enemies)
            if (squad->squadType == type) return squad->position;
    return point;
}

}
