#include "client/arena/tutorial/arena_tutorial_block.h"
#include "base/log/log.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/tutorial/tutorial_object_on_click.h"
#include "client/ui/lock_panel.h"
#include "common/triggers/trigger_system.h"
#include "engine/motion/tween.h"

namespace Kestrova::Client {

void ArenaTutorialBlock::DropAll() {
    if (auto& card = bottomPanelView->touchedCard) Log::Debug("[CardVisualizer][ResetFocus] {0}", card->cardInfo->key);
    bottomPanelView->UnChooseCard();
    squadsController->EndOrders();
}

// What he lets go of may move on, since that begins after the pause.
std::shared_ptr<void> ArenaTutorialBlock::Stop() {
    auto pause = PauseGamePlay();
    DropAll();
    return pause;
}

void ArenaTutorialBlock::AfterDelay(float seconds, std::function<void()> action) {
    DoAfterDelay(seconds, [=, this, touches = lockPanel->Hold()] {
        if (tutorialArenaLoader->IsPlaying()) action();
    });
}

void ArenaTutorialBlock::ShowCardToDrag(CardType type, TutorialTriggersList step, float popupHeight, Vector2 handsWay,
                                        std::shared_ptr<void> pause) {
    auto cards = bottomPanelView->GetListActiveCard();
    auto card = std::ranges::find(cards, type, [](auto* one) { return one->cardInfo->key; });
    if (card == cards.end()) return Log::Error("[ArenaTutorial] {0}: no card {1}", NameOf(step), NameOf(type));
    bottomPanelView->ShowCards(false);
    (*card)->SetShown(true);
    Tween::StopAll((*card)->object);  // it may still be on its way back into the hand
    (*card)->object->rectangle->anchoredPosition = {};
    auto place = tutorialPanel->GetScreenPosition(*(*card)->object);
    auto screen = Popup(step, {0, popupHeight});
    screen->pause = pause;
    screen->handAnimation = {.points = {place, place, place + handsWay}, .length = 1};
    screen->interactionZone = {.mode = InteractionZoneMode::Drag, .position = place, .size = {90, 120},
                               .lockedTarget = (*card)->object};
    screen->Show();
}

Ref<TutorialBuilder> ArenaTutorialBlock::Speak(const String& text, std::function<void()> answer) {
    auto screen = tutorialPanel->CreateBuilder();
    screen->mode = Mode::Empty;
    screen->isDarkBackEnable = true;
    screen->textDialog = text;
    screen->interactionZone = {.mode = InteractionZoneMode::Click, .size = {2048, 2048}};
    screen->onClick = [=](SceneObject*) { answer(); };
    screen->Show();
    tutorialObjectOnClick->Active(true);
    return screen;
}

void ArenaTutorialBlock::PromptIdlePlayer(TutorialTriggersList step) {
    auto& squads = tutorialArenaLoader->battle->squads;
    bool hasArmy = squads.GetAllSquadsByPlayer(WarringGroup::Player).size() > 2;  // besides his base
    AfterDelay(0.3f, [=, this, pause = Stop()] {
        auto text = TextOf(TutorialTriggersList::tutorial_arena_step_1_player_not_active_in_game, hasArmy ? "_0" : "_1");
        auto screen = Speak(text, [=, this] {
            tutorialObjectOnClick->Active(false);
            tutorialPanel->Hide(false);
            AfterDelay(0.6f, [=, this, pause = tutorialPanel->currentBuilder->pause] {
                tutorialPanel->CharacterHide();
                tutorialArenaLoader->tickPlayerNotActiveInGame = 0;
                triggerSystem->SetBoolParameter(TriggerBoolParameters::is_check_wait_message_in_game, false);
                analyticsController->SendTutorial(step);
            });
        });
        screen->pause = pause;
        tutorialPanel->CharacterAppearShow();
    });
}

}
