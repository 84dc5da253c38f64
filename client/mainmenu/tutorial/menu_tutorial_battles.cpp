#include "client/mainmenu/tutorial/menu_tutorial_battles.h"
#include "client/common/global_controller.h"
#include "client/mainmenu/battle_controller.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_panel_bottom_element.h"
#include "client/mainmenu/road/arenas_info_window.h"
#include "client/mainmenu/settings/change_name_window.h"
#include "client/mainmenu/tutorial/menu_tutorial_controller.h"
#include "common/triggers/trigger_system.h"
#include "engine/ui/input_field.h"

namespace Kestrova::Client {

using enum TutorialTriggersList;
using enum TriggerBoolParameters;

MenuTutorialNotActive::MenuTutorialNotActive(Lesson lesson)
    : MenuTutorialBlock(lesson.key, {lesson.battleScreen, lesson.play}, lesson.start, lesson.end), lesson(lesson) {}

MenuTutorialSecondBattleNotActive::MenuTutorialSecondBattleNotActive()
    : MenuTutorialNotActive({"tutorial_second_battle_not_active", tutorial_second_battle_not_active_0,
                             tutorial_second_battle_not_active_1, is_battle_second_not_active_1, is_upgrade_btn,
                             is_completed_step_1, "Tutorial_12_Battle"}) {}

MenuTutorialSecondBattleNotActive2::MenuTutorialSecondBattleNotActive2()
    : MenuTutorialNotActive({"tutorial_second_battle_not_active_2", tutorial_second_battle_not_active_2_0,
                             tutorial_second_battle_not_active_2_1, is_battle_second_not_active_2_1,
                             is_decks_general_properties, is_completed_step_2, "Tutorial_24_Battle"}) {}

void MenuTutorialNotActive::Run(TutorialTriggersList step) {
    if (step == lesson.battleScreen) ShowBattleScreen();
    else if (!menuTutorialController->isClickPlay) ShowPlay();
}

// He is reminded again when he has been idle for long enough.
void MenuTutorialNotActive::Rollback() {
    for (auto step : steps) triggerSystem->ResetTrigger(NameOf(step));
}

void MenuTutorialNotActive::CountAnew() {
    menuTutorialController->tickPlayerNotActive = 0;
    Set(is_check_wait_message_in_menu, false);
}

void MenuTutorialNotActive::GoOn() {
    triggerSystem->ForceTriggerReady(NameOf(lesson.play));
    Set(lesson.isPlayShown);
}

void MenuTutorialNotActive::ShowBattleScreen() {
    auto* button = horizontalScrollSnap->buttons[int(PanelScreenType::Battle)]->object;
    WhenSeen([=] { return button; }, [=, this](Spot spot) {
        if (IsOn(PanelScreenType::Battle)) return GoOn();
        auto screen = PointAt(spot);
        AcceptAnyTouch(*screen);
        screen->onClick = [=, this](SceneObject* pressed) {
            tutorialPanel->Hide(true);
            SendStep(lesson.battleScreen, pressed == button ? lesson.name : "");
            if (pressed == button) GoOn();
            else CountAnew();
        };
        screen->Show();
    });
}

void MenuTutorialNotActive::ShowPlay() {
    WhenSeen([this] { return battleController->playBtn.Get(); }, [this](Spot spot) {
        auto screen = PointAt(spot);
        AddText(*screen, TextOf(lesson.play), spot);
        AcceptAnyTouch(*screen);
        screen->onClick = [this](SceneObject*) {
            tutorialPanel->Hide(true);
            CountAnew();
            SendStep(lesson.play);
        };
        screen->Show();
    });
}

MenuTutorialListArenas::MenuTutorialListArenas()
    : MenuTutorialBlock("tutorial_list_arenas", {tutorial_list_arenas_0}, is_completed_step_2, is_list_arenas_end, 2) {}

// The window goes through all arenas by itself.
void MenuTutorialListArenas::Run(TutorialTriggersList step) {
    LogStep(step);
    menuTutorialController->Hold(2);
    DoAfterDelay(1.2f, [this] {
        WhenSeen([this] { return battleController->playBtn.Get(); }, [this](Spot) { arenasInfoWindow->Show(); });
    });
}

MenuTutorialNamePlayers::MenuTutorialNamePlayers()
    : MenuTutorialBlock("tutorial_name_players", {tutorial_name_players_0}, is_name_player, is_name_player_end) {}

void MenuTutorialNamePlayers::Run(TutorialTriggersList step) {
    LogStep(step);
    WhenSeen([this] { return changeNameWindow->nameField->object; }, [=, this](Spot spot) {
        auto screen = PointAt(spot);
        AddText(*screen, TextOf(step), spot);
        // Below the window, where a tip would point at the wrong thing
        screen->popupPositionAnimation = {0, spot.middle.y - 300};
        screen->popupTagsAnimation = {};
        screen->handAnimation = {};
        screen->closeOnInteraction = true;
        screen->Show();
    });
}

}
