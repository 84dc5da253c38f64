#include "client/mainmenu/menu_tutorials.h"
#include "base/log/log.h"
#include "client/arena/tutorial/tutorial_direct_control_arena_loader.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/battle_controller.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/days/daily_bonus_controller.h"
#include "client/mainmenu/days/daily_controller.h"
#include "client/mainmenu/main_menu_scene_controller.h"
#include "client/mainmenu/menu_notices.h"
#include "client/mainmenu/notices/menu_tutorial_direct_control_window.h"
#include "client/mainmenu/road/arenas_info_window.h"
#include "client/mainmenu/road/battle_points_reward_controller.h"
#include "client/mainmenu/settings/change_name_window.h"
#include "client/mainmenu/slotmachine/card_slot_machine_panel.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/waiting_window.h"
#include "common/data/tutorials.h"
#include "common/triggers/trigger_system.h"
#include "engine/ui/input_field.h"
#include "framework/storage/storage.h"

namespace Kestrova::Client {

using Flag = TriggerBoolParameters;
using LessonState = TutorialInfo::TutorialState;

void MenuTutorials::OnEnabled() {
    Hear(_profile->OnReceiveRewardTutorialDirectControl, &MenuTutorials::EndTutorialDirectControl);
}

// A flag that the device doesn't know is neither true nor false.
bool MenuTutorials::Is(Flag flag, bool value) const { return _triggerSystem->GetBoolValue(flag) == value; }
void MenuTutorials::Set(Flag flag, bool value) { _triggerSystem->SetBoolParameter(flag, value); }

// Each step leads to the next. Whoever left the game in between goes on from there.
void MenuTutorials::CheckTutorial() {
    if (Is(Flag::is_first_chest_start, false)) Set(Flag::is_first_chest_start, true);
    if (Is(Flag::is_first_chest_open_click, true)) Set(Flag::is_first_chest_open_end, true);
    if (Is(Flag::is_first_chest_open_end, true)) Set(Flag::is_first_open_decks, true);
    if (Is(Flag::is_completed_step_1, true)) Set(Flag::is_second_chest_start, true);
    if (Is(Flag::is_second_chest_open_click, true)) Set(Flag::is_second_chest_open_end, true);
    if (Is(Flag::is_second_chest_open_end, true)) Set(Flag::is_open_decks_general, true);
    if (Is(Flag::is_completed_step_2, true) && _triggerSystem->GetBoolValue(Flag::is_list_arenas_start).has_value())
        Set(Flag::is_list_arenas_start, true);
    if (!Is(Flag::is_list_arenas_end, true)) return;
    auto& player = *_profileController->profileData;
    bool mustPay = player.changeNameCounter > 1;  // for another name, so he keeps that of his old account
    if (mustPay && Is(Flag::is_name_player_end, false)) return ReturnToAccount();
    Set(Flag::is_name_player, true);
    if (_changeNameWindow->isShowing) return;  // with what he has typed
    auto& sent = _profileController->playerData->sentName;
    if (Is(Flag::is_name_player_end, false)) {
        _changeNameWindow->Show([this](String name) { EndTutorial(name); }, false);
    } else {
        if (sent.IsNullOrEmpty()) return;
        if (mustPay || sent == player.name) return ForgetSentName();
        _changeNameWindow->Show([this](String name) { SendName(name); }, false);
    }
    if (!sent.IsNullOrEmpty()) _changeNameWindow->nameField->SetValue(sent);  // which was lost when the line broke
}

// The lessons had cards and chests of their own. A new login brings what he has won before.
void MenuTutorials::ReturnToAccount() {
    Set(Flag::is_name_player_end, true);
    Set(Flag::is_free_chest_start, true);
    _globalController->RestartGame();
}

// Until the server has taken his name, the player is asked again: at once if it refuses, or when a lost line is back.
bool MenuTutorials::SendName(String name) {
    _profileController->playerData->sentName = name;
    _profileController->SaveProfile();
    return _server->AskQuietly("profile", "changeName", New<ChangeNameArgs>(name), {
        Answer(_profile->OnUpdateProfileDataSuccess, this, &MenuTutorials::NameIsAccepted),
        Answer(_profile->OnUpdateProfileDataUnsuccess, this, &MenuTutorials::NameIsRefused)});
}

// He may choose another, or go on without one: the server may refuse them all, and the settings let him try again.
void MenuTutorials::NameIsRefused() {
    ForgetSentName();
    _changeNameWindow->Show([this](String name) { SendName(name); }, true);
}

// Whoever had a name before has come back to an old account, of which he still sees what the lessons showed.
void MenuTutorials::NameIsAccepted() {
    ForgetSentName();
    bool hadName = _profileController->profileData->changeNameCounter > 1;
    if (hadName && !_globalController->cardsAfterTutorial.IsNull()) _globalController->RestartGame();
}

void MenuTutorials::ForgetSentName() {
    _profileController->playerData->sentName = nullptr;
    _profileController->SaveProfile();
}

// With a name of his own the player has the whole menu.
void MenuTutorials::EndTutorial(String name) {
    if (!SendName(name)) return;
    Set(Flag::is_name_player_end, true);
    Set(Flag::is_free_chest_start, true);
    _battleController->SetActiveBattleTutorialPanel(false);
    _menuChestController->gloryChestObj()->SetActive(true);
    _globalController->isMainTutorialActive = false;
    AddMissedCards();
    _menuChestController->TutorialAutoUnlockChest();
    _cardSlotMachinePanel->object->SetActive(true);
    _dailyController->SetActiveButton(true);
    _dailyBonusController->ButtonEnable();
    _battlePointsRewardController->SetActivePanel(true);
    _analyticsController->SendTutorial(TutorialTriggersList::tutorial_name_players_0);
    _analyticsController->SendTutorialEnd();
    _analyticsController->SendTutorialToProductAnalytics("Tutorial_31_Name");
    if (_arenasInfoWindow) _arenasInfoWindow->OnChangePlayerNameInTutorial();
    _menuNotices->CheckAllChangeUpdate();
    _menu->CheckMailMarks();
}

// The lessons were played with fewer cards than he has, and their chests brought the others. He may have missed one.
void MenuTutorials::AddMissedCards() {
    auto& player = *_profileController->profileData;
    for (auto& [card, real] : _globalController->cardsAfterTutorial) {
        int missed = real->cardCount - player.GetCardCount(card);
        if (missed > 0 && player.GetCardLevel(card) == real->cardLevel) _profileController->AddCardToProfile(card, missed);
    }
}

static const char DirectControl[] = "DirectControl";

void MenuTutorials::CheckTutorialDirectControl() {
    auto& lessons = *_profileController->profileData->tutorialProfile;
    if (_profileController->playerData->battleNumber > 4) lessons.AddTutorial(DirectControl);
    auto is = [&](LessonState state) { return lessons.GetTutorialState(DirectControl) == state; };
    bool isNew = is(LessonState::ShowDontPlay);
    if (isNew) {
        lessons.ChangeTutorialState(DirectControl, LessonState::DontPlay);
        _clientRpcController->Send("profile", "addTutorialDirectControl");
    }
    auto winner = _storage->GetSerialized(TutorialDirectControlArenaLoader::winner);
    if (is(LessonState::DontPlay) && winner == _profileController->profileData->serverUserId) {
        lessons.ChangeTutorialState(DirectControl, LessonState::Played);
        _clientRpcController->Send("profile", "setTutorialDirectControlToPlayed");
    }
    if (isNew || is(LessonState::Played)) _menuTutorialDirectControlWindow->Show();
    CheckTutorialDirectControlButton();
}

void MenuTutorials::CheckTutorialDirectControlButton() {
    auto state = _profileController->profileData->tutorialProfile->GetTutorialState(DirectControl);
    btnTutorialDirectControl->object->SetActive(state >= LessonState::ShowDontPlay && state <= LessonState::Played);
    _menu->CheckBattleMarks();
}

void MenuTutorials::OpenTutorialDirectControlWindow() {
    Log::Debug("DirectControll 1");
    _menuTutorialDirectControlWindow->Show();
}

void MenuTutorials::EndTutorialDirectControl() {
    _profileController->profileData->tutorialProfile->ChangeTutorialState(DirectControl, LessonState::Hide);
    _storage->Remove(TutorialDirectControlArenaLoader::winner);
    CheckTutorialDirectControlButton();
}

void MenuTutorials::SkipTutorial() {
    _notificationWnd->Show("skip_tutorial", true, false);
    _notificationWnd->OnButtonLeft.Add(this, &MenuTutorials::SkipTutorialAccept);
}

// As if he had won all three battles. The new login brings him to the arenas and to his name.
void MenuTutorials::SkipTutorialAccept() {
    _menu->mainMenuLock->SetActive(true);
    cover = _waitingWindow->Cover();
    _analyticsController->SendSkipTutorial();
    _profileController->SetStepBattleTutorial(2);
    for (auto& step : Members<TutorialTriggersList>())
        if (step.value >= 1 && step.value < int(TutorialTriggersList::tutorial_screen_reward_ok_2))
            _triggerSystem->DisposeTrigger(std::string(step.name));
    for (auto flag : {
             Flag::is_first_chest_start, Flag::is_first_chest_end, Flag::is_first_chest_accelerate_start,
             Flag::is_first_chest_open_start, Flag::is_first_chest_open_click, Flag::is_first_chest_open_end,
             Flag::is_first_open_decks, Flag::is_upgrade_btn, Flag::is_second_chest_start, Flag::is_second_chest_end,
             Flag::is_second_chest_accelerate_start, Flag::is_second_chest_open_start,
             Flag::is_second_chest_open_click, Flag::is_second_chest_open_end, Flag::is_open_decks_general,
             Flag::is_decks_general_properties, Flag::is_player_not_active, Flag::is_player_not_active_1,
             Flag::is_player_not_active_2, Flag::is_check_wait_message_in_menu, Flag::is_completed_step_0,
             Flag::is_completed_step_1, Flag::is_completed_step_2, Flag::is_list_arenas_start})
        Set(flag, true);
    for (auto flag : {Flag::is_list_arenas_end, Flag::is_name_player, Flag::is_name_player_end}) Set(flag, false);
    _globalController->RestartGame();
}

}
