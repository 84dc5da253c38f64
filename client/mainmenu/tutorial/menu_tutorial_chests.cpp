#include "client/mainmenu/tutorial/menu_tutorial_chests.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/chests/unlock_crate_window.h"
#include "client/mainmenu/tutorial/menu_tutorial_controller.h"
#include "common/strings.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

using enum TutorialTriggersList;
using enum TriggerBoolParameters;
using SlotStates = ChestSlotElement::SlotStates;

constexpr float TimeToOpen = 5;  // seconds: a little more than such a chest takes

std::function<SceneObject*()> MenuTutorialChestBlock::SlotWhen(SlotStates state) {
    return [=, this] {
        auto& slot = menuChestController->slots.First();
        return slot->GetSlotState() == state ? slot->object : nullptr;
    };
}

MenuTutorialChest::MenuTutorialChest(Lesson lesson)
    : MenuTutorialChestBlock(lesson.key, {lesson.chest, lesson.unlock}, lesson.start, lesson.end, lesson.afterBattle),
      lesson(lesson) {}

MenuTutorialFirstChest::MenuTutorialFirstChest()
    : MenuTutorialChest({0, "tutorial_first_chest", tutorial_first_chest_0, tutorial_first_chest_1,
                         "str_tutorial_first_chest", TriggerEvents::first_chest, is_first_chest_start,
                         is_first_chest_end, is_first_chest_accelerate_start,
                         {"Tutorial_07_Chest", "Tutorial_08_Chest"}}) {}

MenuTutorialSecondChest::MenuTutorialSecondChest()
    : MenuTutorialChest({1, "tutorial_second_chest", tutorial_second_chest_0, tutorial_second_chest_1,
                         "str_tutorial_second_chest_0", TriggerEvents::second_chest, is_second_chest_start,
                         is_second_chest_end, is_second_chest_accelerate_start,
                         {"Tutorial_18_Chest", "Tutorial_19_Chest"}}) {}

void MenuTutorialChest::Run(TutorialTriggersList step) {
    if (step != tutorial_first_chest_1) LogStep(step);
    if (step == lesson.chest) ShowChest();
    else ShowUnlock();
}

// A chest that was just won is in its slot as soon as it has landed.
void MenuTutorialChest::ShowChest() {
    WhenSeen(SlotWhen(SlotStates::Locked), [this](Spot spot) {
        auto screen = PointAt(spot);
        AddText(*screen, Strings::Get(lesson.textId), spot);
        screen->closeOnInteraction = true;
        screen->onClose = [this] {
            triggerSystem->NotifyEventHappened(lesson.isChosen);
            SendStep(lesson.chest, lesson.names[0]);
        };
        screen->Show();
    });
}

void MenuTutorialChest::ShowUnlock() {
    WhenSeen([this] { return unlockCrateWindow->unlockBtnRect(); }, [this](Spot spot) {
        auto screen = PointAt(spot);
        screen->onClick = [this](SceneObject*) {
            tutorialPanel->Hide(true);
            menuTutorialController->Hold(TimeToOpen);
            Set(lesson.end);
            Set(lesson.accelerate);
            SendStep(lesson.unlock, lesson.names[1]);
        };
        screen->Show();
    });
}

MenuTutorialChestOpen::MenuTutorialChestOpen(Lesson lesson)
    : MenuTutorialChestBlock(lesson.key, {lesson.open}, lesson.start, lesson.end, lesson.afterBattle),
      lesson(lesson) {}

MenuTutorialFirstChestOpen::MenuTutorialFirstChestOpen()
    : MenuTutorialChestOpen({0, "tutorial_first_chest_open", tutorial_first_chest_open_0,
                             TriggerEvents::first_chest_open, is_first_chest_open_start, is_first_chest_open_click,
                             is_first_chest_open_end, "Tutorial_09_Chest"}) {}

MenuTutorialSecondChestOpen::MenuTutorialSecondChestOpen()
    : MenuTutorialChestOpen({1, "tutorial_second_chest_open", tutorial_second_chest_open_0,
                             TriggerEvents::second_chest_open, is_second_chest_open_start, is_second_chest_open_click,
                             is_second_chest_open_end, "Tutorial_20_Chest"}) {}

void MenuTutorialChestOpen::Run(TutorialTriggersList step) {
    LogStep(step);
    WhenSeen(SlotWhen(SlotStates::Open), [=, this](Spot spot) {
        auto screen = PointAt(spot);
        screen->closeOnInteraction = true;
        screen->onClose = [=, this] {
            triggerSystem->NotifyEventHappened(lesson.isOpened);
            Set(lesson.click);
            SendStep(step, lesson.name);
        };
        screen->Show();
    });
}

}
