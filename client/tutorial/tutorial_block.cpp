#include "client/tutorial/tutorial_block.h"
#include "base/log/log.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/victory_panel.h"
#include "client/ui/game_timer.h"
#include "common/strings.h"
#include "common/triggers/trigger_system.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

TutorialBlock::TutorialBlock(String key, std::vector<TutorialTriggersList> steps,
                             std::optional<TriggerBoolParameters> startFlag,
                             std::optional<TriggerBoolParameters> endFlag)
    : key(key), steps(std::move(steps)), startFlag(startFlag), endFlag(endFlag) {}

void TutorialBlock::Init() {
    Core::BuildUp(*this);
    isActive = triggerSystem->HasBlock(key);
    if (LogsInit()) Log::Debug("[InitImpl] {0}", key);
}

void TutorialBlock::CheckIfFinished() {
    if (IsStartedImpl() && !IsFinishedImpl()) Rollback();
    if (IsFinishedImpl()) Dispose();
}

void TutorialBlock::CheckTriggersImpl() {
    for (auto step : steps) {
        if (!triggerSystem->IsTriggerReady(NameOf(step))) continue;
        if (!DisposesItself(step)) triggerSystem->DisposeTrigger(NameOf(step));
        Run(step);
    }
}

bool TutorialBlock::IsSet(TriggerBoolParameters flag) const {
    return triggerSystem->GetBoolValue(flag).value_or(false);
}

bool TutorialBlock::IsStartedImpl() const {
    return startFlag ? IsSet(*startFlag) : triggerSystem->IsTriggerDisposed(NameOf(steps.front()));
}

bool TutorialBlock::IsFinishedImpl() const {
    return endFlag ? IsSet(*endFlag) : triggerSystem->IsTriggerDisposed(NameOf(steps.back()));
}

void TutorialBlock::Dispose() {
    for (auto step : steps) triggerSystem->DisposeTrigger(NameOf(step), true);
}

void TutorialBlock::Rollback() {
    for (auto step : steps) triggerSystem->ResetTrigger(NameOf(step));
    triggerSystem->ForceTriggerReady(NameOf(steps.front()));
}

static Routine After(float seconds, std::function<void()> action) {
    co_await Seconds(seconds);
    if (action) action();
}

void TutorialBlock::Start(Routine routine) { delayRoutines.push_back(core->StartRoutine(std::move(routine))); }

void TutorialBlock::DoAfterDelay(float seconds, std::function<void()> action) {
    Start(After(seconds, std::move(action)));
}

void TutorialBlock::OnControllerDestroyed() {
    for (auto routine : delayRoutines) core->StopRoutine(routine);
}

String TutorialBlock::TextOf(TutorialTriggersList step, const std::string& suffix) {
    return Strings::Get("str_" + NameOf(step) + suffix);
}

Ref<TutorialBuilder> TutorialBlock::Popup(TutorialTriggersList step, Vector2 place) {
    auto screen = tutorialPanel->CreateBuilder();
    screen->mode = Mode::SimplePopupAnimation;
    screen->textPopupAnimation = TextOf(step);
    screen->popupPositionAnimation = place;
    return screen;
}

std::shared_ptr<void> TutorialBlock::PauseGamePlay() {
    // The small view of the card that is being deployed on a lane
    for (auto& lane : {bottomPanelView->leftLaneContainer, bottomPanelView->centerLaneContainer,
                       bottomPanelView->rightLaneContainer})
        if (auto* card = lane->Child(0)) card->SetActive(false);
    return gameTimer->Hold();
}

void TutorialBlock::ShowPanels() { SlidePanels(*bottomPanelView, *victoryPanel); }

void TutorialBlock::SlidePanels(const BottomPanelView& hand, const VictoryPanel& points) {
    for (auto& panel : {hand.rectTransformPanel, points.rectTransformPanel}) panel->SlideIn(0.5f);
}

}
