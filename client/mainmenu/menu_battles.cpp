#include "client/mainmenu/menu_battles.h"
#include "base/log/log.h"
#include "base/values/calendar.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "client/ui/notification_wnd.h"
#include "common/data/event.h"
#include "common/data/reward.h"
#include "common/strings.h"
#include "common/triggers/trigger_system.h"
#include "engine/outside/haptics.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void MenuBattles::Play() {
    if (_globalController->isMainTutorialActive) {
        bool hasChest = _profileController->profileData->slots[0]->chestType == ChestType::Tutorial;
        if (hasChest && IsTutorialBattleActive()) return;  // which brings cards for the next battle, as the guide shows
        int step = _profileController->playerData->completedStepBattleTutorial;
        if (step == 0) _analyticsController->SendTutorialToProductAnalytics("Tutorial_13_BattleStart2");
        if (step == 1) _analyticsController->SendTutorialToProductAnalytics("Tutorial_25_BattleStart3");
        _triggerSystem->SetBoolParameter(TriggerBoolParameters::is_check_wait_message_in_menu, true);
        PlayClickHandler(0);
    } else if (CheckDeck() && CheckReward()) {
        PlayClickHandler(0);
    }
}

// Whether the deck is full. If not, the player learns what it lacks.
bool MenuBattles::CheckDeck() {
    int missing = _globalController->maxSlots - _profileController->GetCurrentDeck().Count();
    if (missing <= 0) return true;
    if (_profileController->profileData->currentNation == CardInfo::Nation::USA) {
        _triggerSystem->ForceTriggerReady(NameOf(TutorialTriggersList::tutorial_deck_not_full_0));
        _triggerSystem->SetBoolParameter(TriggerBoolParameters::is_deck_not_full_start, true);
        _triggerSystem->SetBoolParameter(TriggerBoolParameters::is_deck_not_full_end, false);
        return false;
    }
    _notificationWnd->Show("not_enougth_card_to_play", false, false);
    _notificationWnd->SetTextDesc("str_notification_not_enougth_card_to_play_desc", missing);
    _notificationWnd->SetTextButton(Strings::Get("str_button_ok"), false);
    return false;
}

// Only so many victories a day are rewarded. Whoever has them all is asked once whether he wants to play on.
bool MenuBattles::CheckReward() {
    auto& rewards = *_profileController->profileData->playerRewardCount;
    auto now = _time->ServerNow();
    if (Calendar::StartOfDay(now) > DateTime::FromUnixMilliseconds(rewards.timeToUpdate)) {
        rewards.rewardCount = 0;
        rewards.timeToUpdate = now.UnixSeconds() * 1000;
    }
    if (rewards.rewardCount < _globalController->maxWinPerDay || _globalController->isShowNoReward) return true;
    _globalController->isShowNoReward = true;
    _notificationWnd->Show("no_reward", true, false);
    _notificationWnd->OnButtonLeft.Add([this] { PlayClickHandler(0); });
    return false;
}

void MenuBattles::PlayClickHandler(int modeEnum) {
    _profileController->Vibrate(Haptics::Success);
    Log::Debug("[MainMenuSceneController] start {0} match", modeEnum == 1 ? "PVE" : "PVP");
    ArenaLoader::arenaName = _profileController->profileData->arenaKey;
    if (modeEnum == 1) ArenaLoader::arenaSide = BattleInfo::ArenaSide::Front;
    SearchMatchEnable(true);
    if (IsTutorialBattleActive()) DoAfterDelay(1, [this] { SwitchToTutorialArena(); });
    else _searchMatchController->FindMatch();
}

void MenuBattles::PlayEvent(int stage) {
    ArenaLoader::arenaName = "arena_event_1";
    _profileController->Vibrate(Haptics::Success);
    if (_profileController->profileData->playerEventProfile->eventInfo->eventId == "Rates")
        SearchMatchEnable(true, GetArenaByStage(stage));
    else _searchMatchController->CoverSearch();
    _searchMatchController->FindMatchEvent(stage);
}

String MenuBattles::GetArenaByStage(int stage) {
    static constexpr const char* arenas[] = {"arena_3", "arena_2", "arena_4", "arena_1", "arena_3", "arena_2", "arena_4"};
    return stage >= 1 && stage <= 7 ? arenas[stage - 1] : "arena_1";
}

void MenuBattles::PlayTryGermanDeck() {
    ArenaLoader::arenaName = "arena_try_german_deck";
    Log::Debug("[MainMenuSceneController] arenaName {0}", ArenaLoader::arenaName);
    SearchMatchEnable(true);
    _searchMatchController->FindMatchTryGermanDeck();
}

void MenuBattles::SwitchToTutorialArena() { LeaveForLesson("arena_tutorial"); }

void MenuBattles::SwitchToTutorialDirectControlArena() {
    SearchMatchEnable(true);
    _globalController->SetIsTutorialDirectControl(true);
    LeaveForLesson("arena_tutorial_direct_control");
}

void MenuBattles::LeaveForLesson(const char* scene) {
    ArenaLoader::arenaName = "arena_1";
    ArenaLoader::arenaSide = BattleInfo::ArenaSide::Front;
    ArenaLoader::isWithBot = true;
    _globalController->LoadScene(scene);
}

bool MenuBattles::IsTutorialBattleActive() {
    return _profileController->playerData->completedStepBattleTutorial < 2;
}

void MenuBattles::SearchMatchEnable(bool isActive) {
    isActive ? _searchMatchScreen->Show() : _searchMatchScreen->Hide();
}
void MenuBattles::SearchMatchEnable(bool isActive, String arenaName) {
    isActive ? _searchMatchScreen->Show(arenaName) : _searchMatchScreen->Hide();
}

void MenuBattles::CloseSearchMatch() {
    SearchMatchEnable(false);
    _searchMatchController->EndCoveredSearch();
}

void MenuBattles::ChooseArena(String arenaName) { _profileController->profileData->arenaKey = arenaName; }
void MenuBattles::ResetFriendBattle() { _globalController->isFriendlyBattle = false; }

}
