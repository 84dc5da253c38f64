#include "client/mainmenu/tutorial/menu_tutorial_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/upgrade_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/mainmenu/road/arenas_info_window.h"
#include "client/mainmenu/settings/settings_wnd.h"
#include "client/mainmenu/tutorial/menu_tutorial_battles.h"
#include "client/mainmenu/tutorial/menu_tutorial_chests.h"
#include "client/mainmenu/tutorial/menu_tutorial_decks.h"
#include "client/mainmenu/tutorial/menu_tutorial_features.h"
#include "client/ui/game_timer.h"
#include "client/ui/lock_panel.h"
#include "common/triggers/trigger_system.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

using enum TriggerBoolParameters;
using enum TutorialTriggersList;

// In ticks of the menu's clock
constexpr int _tickShowMessageNotActiveInBattleScreen = 30, _tickShowMessageNotActiveInOtherScreens = 50;

template <class... Blocks> static void Add(std::vector<std::unique_ptr<TutorialBlock>>& blocks) {
    (blocks.push_back(std::make_unique<Blocks>()), ...);
}

void MenuTutorialController::SetBlocks() {
    Add<MenuTutorialFirstChest, MenuTutorialFirstChestOpen, MenuTutorialFirstOpenDecks,
        MenuTutorialSecondBattleNotActive, MenuTutorialSecondChest, MenuTutorialSecondChestOpen,
        MenuTutorialDecksGeneral, MenuTutorialSecondBattleNotActive2, MenuTutorialListArenas, MenuTutorialNamePlayers,
        MenuTutorialDeckNotFull, MenuTutorialFreeChest, MenuTutorialGloryChest, MenuTutorialDirectControl,
        MenuTutorialEmoji, MenuTutorialDaily, MenuTutorialTreasure, MenuTutorialRaid, MenuTutorialClanWar>(
        tutorialBlocks);
}

void MenuTutorialController::OnBegin() {
    if (!_profileController->profileData) return;  // the scene is only looked at
    TutorialController::OnBegin();
    _gameTimer->Tick.Add(this, &MenuTutorialController::OnTick);
    _gameTimer->StartTimer();
    InitTriggerSystem();
}

void MenuTutorialController::OnDisabled() {
    if (_gameTimer) _gameTimer->Tick.Remove(this, &MenuTutorialController::OnTick);
}

// Each visit of the menu reminds anew.
void MenuTutorialController::InitTriggerSystem() {
    int step = _profileController->GetStepBattleTutorial();
    auto clear = [this](auto... flags) { (triggerSystem->SetBoolParameter(flags, false), ...); };
    if (step < 2) clear(is_check_wait_message_in_menu, is_check_wait_message);
    if (step == 0) clear(is_battle_second_not_active_0, is_battle_second_not_active_1);
    if (step == 1) clear(is_battle_second_not_active_2_0, is_battle_second_not_active_2_1);
}

// Whoever reads one of these windows isn't idle.
void MenuTutorialController::OnTick() {
    bool isReading = _settingsWnd->isShowing || _playerProfileWindow->isShowing || _upgradeWindow->isShowing ||
                     _arenasInfoWindow->isShowing;
    if (_globalController->isMainTutorialActive && !isReading) CheckTutorial();
}

void MenuTutorialController::CheckTutorial() {
    auto isSet = [this](TriggerBoolParameters flag) { return triggerSystem->GetBoolValue(flag) == true; };
    int step = _profileController->GetStepBattleTutorial();
    if (step == 0 && isSet(is_upgrade_btn))
        Remind(tutorial_second_battle_not_active_0, is_battle_second_not_active_0);
    if (step == 1 && isSet(is_decks_general_properties))
        Remind(tutorial_second_battle_not_active_2_0, is_battle_second_not_active_2_0);
}

void MenuTutorialController::Remind(TutorialTriggersList reminder, TriggerBoolParameters isReminded) {
    ++tickPlayerNotActive;
    bool isInBattleScreen = _horizontalScrollSnap->CurrentScreen() == int(PanelScreenType::Battle);
    int patience = isInBattleScreen ? _tickShowMessageNotActiveInBattleScreen : _tickShowMessageNotActiveInOtherScreens;
    if (tickPlayerNotActive < patience || triggerSystem->GetBoolValue(is_check_wait_message_in_menu) == true) return;
    triggerSystem->SetBoolParameter(is_check_wait_message_in_menu, true);
    triggerSystem->ForceTriggerReady(NameOf(reminder));
    triggerSystem->SetBoolParameter(isReminded, true);
}

void MenuTutorialController::Hold(float seconds) {
    _touches = _lockPanel->Hold();
    _heldUntil = Clock::Time() + seconds;
}

void MenuTutorialController::OnFrame() {
    if (IsHolding() && Clock::Time() > _heldUntil) LetGo();
}

}
