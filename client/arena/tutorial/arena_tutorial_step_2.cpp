#include "base/log/log.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/tutorial/arena_tutorial_steps.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_commander_visualizer.h"
#include "client/arena/ui/panel_fog_of_war.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/tutorial/tutorial_popup.h"
#include "common/triggers/trigger_system.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

using enum TutorialTriggersList;
using enum TriggerBoolParameters;

ArenaTutorialStep2::ArenaTutorialStep2()
    : ArenaTutorialBlock("tutorial_arena_step_2",
                         {tutorial_arena_step_2_player_not_active_before_game, tutorial_arena_commandercard,
                          tutorial_arena_fogofwar_button, tutorial_arena_step_2_player_not_active_in_game},
                         {}, is_completed_step_2) {}

void ArenaTutorialStep2::Rollback() {
    for (auto step : steps) triggerSystem->ResetTrigger(NameOf(step));
}

void ArenaTutorialStep2::Run(TutorialTriggersList step) {
    if (step >= tutorial_arena_fogofwar_button) Log::Debug("[ArenaTutorialStep2] {0}", NameOf(step));
    if (step == tutorial_arena_step_2_player_not_active_before_game) ShowCheapestCard();
    if (step == tutorial_arena_commandercard) CallCommander();
    if (step == tutorial_arena_fogofwar_button) ShowFogOfWarButton();
    if (step == tutorial_arena_step_2_player_not_active_in_game) PromptIdlePlayer(step);
}

void ArenaTutorialStep2::ShowCheapestCard() {
    DropAll();
    AfterDelay(0.6f, [this] {
        auto cards = bottomPanelView->GetListActiveCard();
        auto cheapest = std::ranges::min_element(cards, {}, [](auto* card) { return card->cardInfo->price; });
        if (cheapest == cards.end())
            return Log::Error(
                "[ArenaTutorialStep2] tutorial_arena_step_2_player_not_active_before_game, activeCard is null");
        auto place = tutorialPanel->GetScreenPosition(*(*cheapest)->object);
        auto screen = Popup(tutorial_arena_step_2_player_not_active_before_game, {0, 350});
        screen->handAnimation = {.points = {place, place, {0, -200}}, .length = 1};
        auto* hand = bottomPanelView->rectTransformPanel->object;
        screen->interactionZone = {.mode = InteractionZoneMode::Drag, .position = tutorialPanel->GetScreenPosition(*hand),
                                   .size = {600, 200}, .lockedTarget = hand};
        screen->onClick = [=, this](SceneObject*) {
            tutorialArenaLoader->tickPlayerNotActiveBeforeGame = 0;
            triggerSystem->SetBoolParameter(is_check_wait_message, false);
            analyticsController->SendTutorial(tutorial_arena_step_2_player_not_active_before_game);
            tutorialPanel->Hide(false);
        };
        screen->Show();
    });
}

// The lesson ends when he has been called, in the drop zone.
void ArenaTutorialStep2::CallCommander() {
    DropAll();
    bottomPanelView->ShowCards(false);
    AfterDelay(1.5f, [this] {
        tutorialArenaLoader->battle->Tell("SendCommanderRefill", New<EmptyArgs>());
        AfterDelay(0.3f, [this, pause = PauseGamePlay()] {
            auto& card = bottomPanelView->cardCommanderVisualizer;
            if (!card) {
                Log::Error("[ArenaTutorialStep2] CardVisualizer for card general is null");
                return bottomPanelView->ShowCards();
            }
            auto place = tutorialPanel->GetScreenPosition(*card->object);
            auto screen = Popup(tutorial_arena_commandercard, {0, 200});
            screen->pause = pause;
            screen->handAnimation = {.points = {place, place, {0, -50}}, .length = 1};
            screen->interactionZone = {.mode = InteractionZoneMode::Drag, .position = place, .size = {140, 220},
                                       .lockedTarget = card->object};
            screen->Show();
        });
    });
}

void ArenaTutorialStep2::ShowFogOfWarButton() {
    tutorialArenaLoader->RestoreFogOfWarPanel();
    DoAfterDelay(2, [this] {
        if (!tutorialArenaLoader->IsPlaying()) return;
        auto pause = Stop();
        tutorialPanelFogOfWar->ShowInTutorial();
        AfterDelay(1, [=, this] {
            SceneObject* button = tutorialPanelFogOfWar->btnFogOfWarRectTransform;
            auto place = tutorialPanel->GetScreenPosition(*button);
            constexpr float HalfPopup = 225;
            float x = std::min(place.x - TutorialPopup::TipAside, tutorialPanel->canvasSize().x / 2 - HalfPopup);
            auto screen = Popup(tutorial_arena_fogofwar_button, {x, place.y + 190});
            screen->pause = pause;
            screen->popupTagsAnimation = {2};
            screen->interactionZone = {.mode = InteractionZoneMode::Click, .position = place, .lockedTarget = button};
            screen->onClick = [this](SceneObject*) {
                tutorialPanel->Hide(true);
                analyticsController->SendTutorial(tutorial_arena_fogofwar_button);
                analyticsController->SendTutorialToProductAnalytics("Tutorial_28_Radar");
                triggerSystem->SetBoolParameter(is_arena_fogofwar_button_end, true);
            };
            screen->Show();
        });
    });
}

}
