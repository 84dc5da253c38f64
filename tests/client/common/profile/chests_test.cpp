#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "common/data/emoji.h"
#include "common/data/loot.h"
#include "common/data/piggy_bank.h"
#include "common/strings.h"
#include "framework/storage/storage.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

class ProfileChests : public LoggedIn {
protected:
    ProfileData& data = *profile->profileData;
};

// Ten ammo, two dog tags and three cards
#define LOOT R"({"ammo": 10, "dogTags": 2, "cardByNation": {"USA": {"cards": [{"key": "DeployRookie", "count": 3}]}}})"

TEST_F(ProfileChests, AnOpenedChestGivesWhatItHolds) {
    EXPECT_EQ(Call(R"(["profile", "GetChestLoot", {"chestType": "Soldier", "slot": {"slotNumber": 2,
                       "chestType": "None"},
                       "lootFromChest": )" LOOT R"(, "piggyBankPercentCharge": 80, "piggyBankCoolDown": 5000}])"),
              "ChangeAmmo AddDogTags ChangePiggyBankCharging " + aCard + "UpdateProfile ");
    EXPECT_EQ(data.cards[CardInfo::CardType::DeployRookie]->cardCount, 6);
    EXPECT_EQ(data.piggyBankProfile->charging, 100);
    EXPECT_EQ(profile->_oldChargePiggyBank, 35);
    EXPECT_EQ(profile->openedChestTempCardData.Count(), 1);
    EXPECT_EQ(game.Get<Storage>()->Get<PlayerData>("data")->lastOpenedChest, "Soldier");
    EXPECT_EQ(Reported(), Lines({"item_changed soft 10 chest_Soldier 1250", "item_changed hard 2 chest_Soldier 87",
                                 "item_changed card_unknown 3 chest_Soldier 6"}));
}

TEST_F(ProfileChests, EachWayToAChestHasItsOwnName) {
    Call(R"(["profile", "GetChestLootBattlePass", {"chestType": "Heroic", "lootFromChest": {"ammo": 1}}])");
    EXPECT_EQ(profile->GetLastOpenedChest(), "Season");
    Call(R"(["profile", "ShowGameEventWinReword", {"nameGameEvent": "night_raid", "lootFromChestData": {"ammo": 1}}])");
    EXPECT_EQ(profile->GetLastOpenedChest(), "EventBP");
    EXPECT_EQ(Call(R"(["profile", "OpenSeasonChest", {"lootFromChest": {"ammo": 1}}])"),
              "ChangeAmmo UpdateProfile OpenChestSeason ");
    EXPECT_EQ(Reported(), Lines({"item_changed soft 1 chest_Season 1241", "item_changed soft 1 chest_EventBP 1242",
                                 "item_changed soft 1 chest_Season 1243"}));
}

TEST_F(ProfileChests, RewardsTellWhereTheyCameFrom) {
    const std::string begin = R"(["profile", "GetRewardChest", {"lootFromChest": {"ammo": 1}, )";
    Call(begin + R"("chestType": "Free", "mailSourceType": "Mail"}])");
    profile->_rewardSourceExtra = "promo";
    Call(begin + R"("chestType": "None", "mailSourceType": "None"}])");
    profile->_rewardSourceExtra = "daily_task";
    Call(begin + R"("chestType": "Free", "mailSourceType": "None"}])");
    EXPECT_EQ(Reported(), Lines({"item_changed soft 1 mail 1241", "item_changed soft 1 promo 1242",
                                 "item_changed chest_Free 1 daily_task 1", "item_changed soft 1 chest_Free 1243"}));
    EXPECT_EQ(profile->_rewardSourceExtra, "");
}

TEST_F(ProfileChests, ANewChestIsWonAndCharged) {
    Call(R"(["profile", "AddChest", {"slot": {"slotNumber": 3, "chestType": "Free", "timeToOpen": -1}}])");
    EXPECT_EQ(data.slots[3]->chestType, ChestType::Free);
    EXPECT_EQ(Reported(), Lines{"item_changed chest_Free 1 win 3"});
    EXPECT_EQ(profile->GetFreeSlotCount(), 1);
    Call(R"(["profile", "ChargeChestClient", {"slot": {"slotNumber": 3, "chestType": "Free", "timeToOpen": 7000}}])");
    EXPECT_EQ(data.slots[3]->timeToOpen, 7000);
}

TEST_F(ProfileChests, TheSeasonsEndBringsWhatWasNotTaken) {
    EXPECT_EQ(Call(R"(["profile", "AddForceRewardsAfterEndSeason", {"loots": [)" LOOT ", " LOOT R"(],
                       "powerCardsList": [{"rarity": "Epic", "count": 2}],
                       "idPack": "pilot", "idSmileList": ["pilot_1"]}])"),
              "ChangeAmmo AddDogTags " + aCard + "ChangeAmmo AddDogTags " + aCard + "ChangePowerCard UpdateProfile ");
    EXPECT_TRUE(data.emojiPacks->packList.Contains("pilot"));
    EXPECT_TRUE(data.emojiProfile->emoji.Contains("pilot_1"));
    EXPECT_EQ(Reported(), Lines({"item_changed card_pep 2 battlePassEndSeason 2",
                                 "item_changed soft 20 battlePassEndSeason 1260",
                                 "item_changed hard 4 battlePassEndSeason 89",
                                 "item_changed card_unknown 6 battlePassEndSeason 9"}));
}

TEST_F(ProfileChests, ARewardForUpdatingMayHaveNoChest) {
    EXPECT_EQ(Call(R"(["profile", "GetRewardForUpdate", {"chestType": "None", "dogTags": 50}])"),
              "AddDogTags UpdateProfile GetRewardForUpdate ");
    EXPECT_EQ(data.dogTags, 135);
}

TEST(ChestTime, IsShownInHoursAndMinutes) {
    auto hours = Strings::Get("str_buy_loot_time_total_format"), minutes = Strings::Get("str_buy_loot_time_min_format");
    EXPECT_EQ(ProfileController::TimeInStringFormat(3900), "-01" + hours + ":05" + minutes);
    EXPECT_EQ(ProfileController::TimeInStringFormat(300), "-05" + minutes);
    EXPECT_EQ(ProfileController::TimeInStringFormat(90000), "-01" + hours + ":00" + minutes);  // whole days are dropped
}

}
