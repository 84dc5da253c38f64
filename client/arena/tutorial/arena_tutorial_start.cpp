#include "base/log/log.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/tutorial/arena_tutorial_steps.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/tutorial/tutorial_object_on_click.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

using enum TutorialTriggersList;
using enum TriggerBoolParameters;

// The enemy's base belongs to the greeting, so its own trigger never comes.
ArenaTutorialStart::ArenaTutorialStart()
    : ArenaTutorialBlock("tutorial_arena_start",
                         {tutorial_arena_greeting, tutorial_arena_base, tutorial_arena_deploy_first,
                          tutorial_arena_deploy_second},
                         {}, is_completed_step_0) {}

void ArenaTutorialStart::Run(TutorialTriggersList step) {
    Log::Debug("[ArenaStartTutorialBlock] {0}", NameOf(step));
    if (step == tutorial_arena_greeting) Greet();
    if (step == tutorial_arena_deploy_first) ShowCardToDrag(CardType::DeployRookie, step, 20, {-40, 200});
    if (step == tutorial_arena_deploy_second) ShowCardToDrag(CardType::DeployTwoShermans, step, 20, {-160, 200}, Stop());
}

void ArenaTutorialStart::Greet() {
    DropAll();
    AfterDelay(0.3f, [this] {
        Speak(TextOf(tutorial_arena_greeting), [this] { AnswerGreeting(tutorialPanel->currentBuilder); });
        tutorialPanel->LogoShow();
    });
}

void ArenaTutorialStart::AnswerGreeting(Ref<TutorialBuilder> screen) {
    if (triggerSystem->GetBoolValue(is_arena_greeting) == false) ShowEnemysBase(screen);
    else EndGreeting();
}

void ArenaTutorialStart::ShowEnemysBase(Ref<TutorialBuilder> screen) {
    triggerSystem->NotifyEventHappened(TriggerEvents::arena_greeting);
    triggerSystem->SetBoolParameter(is_arena_greeting, true);
    analyticsController->SendTutorialStart();
    analyticsController->SendTutorial(tutorial_arena_greeting);
    analyticsController->SendTutorialToProductAnalytics("Tutorial_02_Dialog");
    screen->textDialog = TextOf(tutorial_arena_base);
    if (auto* base = squadsController->GetSquadByTypeAndWarringGroup(SquadInfo::SquadType::Base, WarringGroup::Enemy))
        screen->indicators = {tutorialPanel->GetScreenPosition(base->Position()) + Vector2{0, 23}};
    tutorialPanel->CharacterTargetingShow();
}

void ArenaTutorialStart::EndGreeting() {
    tutorialObjectOnClick->Active(false);
    tutorialPanel->Hide(false);
    ShowPanels();
    AfterDelay(0.6f, [this] {
        tutorialPanel->CharacterHide();
        triggerSystem->SetBoolParameter(is_arena_base, true);
        triggerSystem->NotifyEventHappened(TriggerEvents::arena_base);
        analyticsController->SendTutorial(tutorial_arena_base);
        analyticsController->SendTutorialToProductAnalytics("Tutorial_03_Dialog");
    });
}

}
