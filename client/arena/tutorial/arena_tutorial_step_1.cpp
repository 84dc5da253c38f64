#include "base/log/log.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/tutorial/arena_tutorial_steps.h"
#include "client/arena/tutorial/tutorial_ai_controller.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/common/analytics/analytics_controller.h"
#include "common/strings.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

using enum TutorialTriggersList;

constexpr float FlagHeight = 8;

ArenaTutorialStep1::ArenaTutorialStep1()
    : ArenaTutorialBlock("tutorial_arena_step_1",
                         {tutorial_arena_mobpanel, tutorial_arena_step_1_player_not_active_before_game,
                          tutorial_arena_flags, tutorial_arena_universal,
                          tutorial_arena_step_1_player_not_active_in_game},
                         {}, TriggerBoolParameters::is_completed_step_1) {}

void ArenaTutorialStep1::Run(TutorialTriggersList step) {
    Log::Debug("[ArenaTutorialStep1] {0}", NameOf(step));
    if (step == tutorial_arena_mobpanel) ExplainPoints();
    if (step == tutorial_arena_step_1_player_not_active_before_game) {
        AfterDelay(0.6f, [=, this, pause = Stop()] {
            ShowCardToDrag(CardType::DeployRookie, step, 245, {-40, 200}, pause);
        });
    }
    if (step == tutorial_arena_flags) ExplainFlags();
    if (step == tutorial_arena_universal) ShowUniversal();
    if (step == tutorial_arena_step_1_player_not_active_in_game) PromptIdlePlayer(step);
}

// The battle begins when the player has read it.
void ArenaTutorialStep1::ExplainPoints() {
    AfterDelay(0.6f, [this] {
        auto screen = tutorialPanel->CreateBuilder();
        screen->mode = Mode::MultyPopup;
        screen->textPopup = TextOf(tutorial_arena_mobpanel, "_0");
        screen->popupPosition = {6.4f, 189.3f};
        screen->popupTags = {0};
        screen->textPopup2 = TextOf(tutorial_arena_mobpanel, "_1");
        screen->popupPosition2 = {0, -170};
        screen->popupTag2 = 4;
        screen->typeImageInPanel = "mobpanel";
        screen->textBigPanel = Strings::Get("str_tutorial_quick_tip");
        screen->isDarkBackEnable = screen->closeOnClick = true;
        screen->onClose = [this, pause = PauseGamePlay()] {
            ShowPanels();
            AfterDelay(0.6f, [this, pause] {
                triggerSystem->NotifyEventHappened(TriggerEvents::arena_mobpanel);
                analyticsController->SendTutorial(tutorial_arena_mobpanel);
                analyticsController->SendTutorialToProductAnalytics("Tutorial_14_Dialog");
                tutorialAIController->Run();
            });
        };
        screen->Show();
    });
}

void ArenaTutorialStep1::ExplainFlags() {
    AfterDelay(0.3f, [this, pause = Stop()] {
        auto screen = Popup(tutorial_arena_flags, {0, 300});
        screen->pause = pause;
        screen->closeOnClick = true;
        using enum BattleInfo::FlagType;
        for (auto flag : {Left, Center, Right}) {
            auto place = tutorialArenaLoader->battle->flags.flagsPositions[flag];
            screen->indicators.push_back(tutorialPanel->GetScreenPosition({place.x, FlagHeight, place.y}));
        }
        screen->flashLight = {.position = screen->indicators[1], .size = {12, 2.8f}, .alpha = 0.5f};
        screen->onClose = [this] {
            triggerSystem->NotifyEventHappened(TriggerEvents::arena_flags);
            analyticsController->SendTutorial(tutorial_arena_flags);
        };
        screen->Show();
    });
}

void ArenaTutorialStep1::ShowUniversal() {
    AfterDelay(1, [this, pause = Stop()] {
        auto* squad = squadsController->GetSquadByTypeAndWarringGroup(SquadInfo::SquadType::Universal,
                                                                      WarringGroup::Player);
        if (!squad) return Log::Error("[ArenaTutorialStep1] squad Universal is not found");
        auto place = tutorialPanel->GetScreenPosition(squad->Position());
        Log::Debug("posSquad Universal {0} {1}", place.x, place.y);
        auto screen = Popup(tutorial_arena_universal, {0, 350});
        screen->pause = pause;
        screen->closeOnClick = true;
        screen->flashLight = {.position = place, .size = {2, 2}, .alpha = 0.5f};
        screen->onClose = [this] {
            analyticsController->SendTutorial(tutorial_arena_universal);
            analyticsController->SendTutorialToProductAnalytics("Tutorial_16_Dialog");
        };
        screen->Show();
    });
}

}
