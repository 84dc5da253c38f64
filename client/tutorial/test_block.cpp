#include "client/tutorial/test_block.h"
#include "base/log/log.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

// Analytics doesn't hear of these steps, so they have no number.
static const String testSteps[] = {"tutorial_block_test_0", "tutorial_block_test_1", "tutorial_block_test_2"};

bool TestBlock::IsStartedImpl() const { return triggerSystem->IsTriggerDisposed(testSteps[0]); }
bool TestBlock::IsFinishedImpl() const { return triggerSystem->IsTriggerDisposed(testSteps[2]); }

void TestBlock::Dispose() {
    for (auto& step : testSteps) triggerSystem->DisposeTrigger(step, true);
}

void TestBlock::Rollback() {
    for (auto& step : testSteps) triggerSystem->ResetTrigger(step);
}

void TestBlock::CheckTriggersImpl() {
    if (triggerSystem->IsTriggerReady(testSteps[0])) {
        Log::Debug("[TestBlock] CheckTriggersImpl Tutorial_Test_0");
        triggerSystem->DisposeTrigger(testSteps[0]);
    }
    if (triggerSystem->IsTriggerReady(testSteps[1])) {
        Log::Debug("[TestBlock] CheckTriggersImpl Tutorial_Test_1");
        triggerSystem->DisposeTrigger(testSteps[1]);
        DoAfterDelay(0.5f, [this] { ShowPopup(); });
    }
    if (triggerSystem->IsTriggerReady(testSteps[2])) ShowArrow();
}

void TestBlock::ShowPopup() {
    auto screen = tutorialPanel->CreateBuilder();
    screen->textPopup = "Test tutorial 1";
    screen->handAnimation.points = {{}, {}};
    screen->closeOnClick = screen->tapToContinue = true;
    screen->onClose = [this] { triggerSystem->NotifyEventHappened(TriggerEvents::test_event); };
    screen->Show();
}

void TestBlock::ShowArrow() {
    auto screen = tutorialPanel->CreateBuilder();
    screen->mode = Mode::Arrowed;
    screen->textPopup = "Test tutorial 2";
    screen->arrow = {.type = TutorialBuilder::ArrowType::Simple, .position = {100, 100}, .rotation = -135};
    screen->interactionZone = {.mode = InteractionZoneMode::Click, .position = {100, 100}, .size = {500, 500}};
    screen->closeOnInteraction = true;
    screen->onClose = [this] {
        triggerSystem->DisposeTrigger(testSteps[2]);
        tutorialPanel->Hide(false);
    };
    screen->Show();
}

}
