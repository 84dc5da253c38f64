// Checks of the start-up, and what the main menu asks of the profile.
#include "base/log/log.h"
#include "base/values/or_empty.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void ProfileController::HearOfMenu() {
    using Me = ProfileController;
    _profile->OnSetRestoreMainMenuData.Add(this, &Me::SetRestoreMainMenuData);
    _profile->OnChangePlayerNameMode.Add(this, &Me::ChangePlayerNameMode);
}

static void EndLessons(TriggerSystem& triggers) {
    auto together = triggers.PutOffSaving();
    for (auto& flag : Members<TriggerBoolParameters>())
        if (flag.name.ends_with("_end") || flag.name.starts_with("is_completed_step"))
            triggers.SetBoolParameter(TriggerBoolParameters(flag.value), true);
}

// A player of the first versions who never chose a name: the tutorial begins again with a new account.
void ProfileController::CheckTriggers() {
    if (std::exchange(_triggerSystem->isOld, false)) Log::Debug("[ProfileController][CheckTriggers] Add blocks to db");
    bool isNamed = _triggerSystem->GetBoolValue(TriggerBoolParameters::is_name_player_end).value_or(false);
    // His name ends the tutorial. What the device remembers of it may be damaged, and he would never play again.
    if (isNamed && GetStepBattleTutorial() < 2) SetStepBattleTutorial(2);
    if (isNamed) return;
    if (!_triggerSystem->isVeryOld) {
        if (GetBattleNumber() > 0) EndLessons(*_triggerSystem);  // nobody fights matches before he has a name
        return;
    }
    SetAccessToken("");
    SetStepBattleTutorial(-1);
    _triggerSystem->ResetHashState(New<TriggerState>());
    Log::Debug("[CheckTriggers] ResetTriggers, load init");
}

void ProfileController::SendUserProperties() {
    int64_t deckLevel = 0;
    for (auto card : GetCurrentDeck()) deckLevel += profileData->GetCardLevel(card);
    auto& device = *playerData;
    Map<String, String> properties;
    auto add = [&](const char* name, int64_t value) { properties.Add(name, std::to_string(value)); };
    add("Player_Level", device.levelForAnalytic);
    add("Arena_Level", device.maxArenaIndex);
    add("Trophies", profileData->battlePoints);
    add("Deck_Level", deckLevel);
    add("Cards_Finded", profileData->cards.Count());
    add("Cards_ToLevelUp", GetCanUpgradeCardInDeck());
    add("Battles_Normal", device.battleNumber);
    add("Win_Rate_Normal", device.battleNumber >= 1 ? device.battleWinNumber / device.battleNumber : 0);
    add("Battles_Hunt", device.battleHuntNumber);
    add("Battles_Raid", device.battleRaidNumber);
    add("Battles_Events", device.battleEventNumber);
    add("Battles_Union", device.battleUnionNumber);
    add("Ammo_Balance", profileData->ammo);
    add("Gold_Balance", profileData->dogTags);
    properties.Add("Union", profileData->InClan() ? "in_team" : "none");
    add("Chest_Slots", GetFreeSlotCount());
    for (auto placement : {"rv_shop_card_rental", "rv_shop_card_daily_offer", "rv_shop_refresh_daily_offer",
                           "rv_supply", "rv_chest_boost_time", "rv_guild_boost_build"})
        add(placement, GetAdsCount(placement));
    _analyticsController->SendUserPropertiesToProductAnalytics(properties);
}

void ProfileController::SetRestoreMainMenuData(Ref<SetRestoreMainMenuDataArgs> args) { OnSetRestoreMainMenuData(args); }

void ProfileController::ChangePlayerNameMode(Ref<ChangePlayerNameModeArgs> args) {
    profileData->playerNameMode = OrEmpty(args->playerNameMode);
    if (auto own = FindMember(profileData->serverUserId)) own->playerNameMode = profileData->playerNameMode;
    OnUpdateProfile();
}

bool ProfileController::IsGoldPlayerName() { return IsGoldPlayerName(profileData->playerNameMode); }

bool ProfileController::IsGoldPlayerName(Ref<PlayerNameMode> mode) {
    return mode && mode->goldModeEndTime != 0 &&
           DateTime::FromUnixMilliseconds(mode->goldModeEndTime) > _time->ServerNow();
}

}
