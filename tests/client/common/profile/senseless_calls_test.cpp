#include "client/common/profile/profile_data.h"
#include "common/data/event.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

// What the server can't mean ends its one handler, with a report, and changes nothing.
TEST_F(LoggedIn, SenselessCallsChangeNothing) {
    EnterClan();
    auto event = ToJson(profile->profileData->playerEventProfile->eventInfo);
    for (auto [call, fault] : {std::pair<std::string, std::string>
             {R"("profile", "AddChest", {"slot": {"slotNumber": 6}})", "RangeException "},
             {R"("profile", "AddChest", {"slot": {"slotNumber": -1}})", "RangeException "},
             {R"("profile", "AddChest")", "NullException "},
             {R"("profile", "ChargeChestClient", {"slot": {"slotNumber": 77}})", "RangeException "},
             {R"("profile", "GetChestLoot", {"slot": {"slotNumber": 6},
                  "lootFromChest": {"ammo": 5}})", "RangeException "},
             {R"("profile", "GameResult", {"ammo": 5, "battleType": "TreasureBattle"})", "NullException "},
             {R"("profile", "GameResultEventDeathTime", {"stagesUnlockList": [1, 9],
                  "eventInfo": )" + event + "}", "RangeException "},
             {R"("profile", "GameResultEventAlps", {"result": "Win", "stage": 0,
                  "eventInfo": )" + event + "}", "RangeException "},
             {R"("profile", "GameResultEventAlps", {"result": "Lose", "stage": 5,
                  "eventInfo": )" + event + "}", "RangeException "},
             {R"("profile", "UpdateEmojiData", {"packs": {}})", "NullException "},
             {R"("raidUser", "GameResultRaidBattle", {"raidStage": 2})", "NullException "},
             {R"("treasureUser", "ReceiveTreasureReward", {"lootFromChest": {"ammo": 5}})", "NullException "},
             {R"("clanUser", "ClanBuildBuildingCompleteSuccess", {"indexBuild": 99})", "RangeException "},
             {R"("clanUser", "GetClanBuildRewardSuccess", {"buildIndex": 99,
                  "chestLoot": {"lootFromChest": {"ammo": 5}}})", "RangeException "}}) {
        SCOPED_TRACE(call);
        auto before = State();
        EXPECT_EQ(Call("[" + call + "]"), fault);
        EXPECT_EQ(State(), before);
    }
}

// The server leaves out what is empty, and with it whole loots and other records.
TEST_F(LoggedIn, WhatIsLeftOutIsEmpty) {
    EnterClan();
    Call(R"(["clanUser", "SetClanWarState", {"clanWarGroupId": "g1", "hexData": [{}],
             "hexPositionRewardMap": {"ForCapture": {"hexPositionRewardList": [{"x": 1, "y": 0}]}}}])");
    Call(R"(["raidUser", "SetRaidInformation"], ["treasureUser", "SetTreasureInformation"])");
    for (std::string call : {R"("profile", "GetChestLoot")", R"("profile", "GetChestLootShop")", R"("profile",
                                 "OpenSeasonChest")",
                             R"("profile", "GetRewardChest")", R"("profile", "GetRewardForUpdate")",
                             R"("profile", "OpenPiggyBankChestSuccess")", R"("profile", "BuyOfferStarterSuccessfully")",
                             R"("profile", "BuyOfferPromoSuccessfully", {"lootList": [{}]})", R"("raidUser",
                                 "ReceiveRaidFinalReward")",
                             R"("treasureUser", "ReceiveTreasureReward")", R"("clanUser", "OpenClanWarRewardChest")",
                             R"("clanUser", "GetClanBuildRewardSuccess")",
                             R"("clanUser", "SetClanBuildDataSuccess")", R"("clanUser", "ReceiveHexData", {"rewardType":
                                 ["ForCapture"]})",
                             R"("clanUser", "ReceiveHexRewardSuccess", {"hexRewardType": "ForCapture"})",
                             R"("profile", "InviteFriendToClanRequest")", R"("profile", "SetRank")",
                             R"("profile", "UpdateProfileDataSuccess", {"playerName": "Fox"})",
                             R"("profile", "UpdateDailyBonus")", R"("profile", "UpdateDailyTasks")",
                             R"("profile", "UpdateDailyQuests")", R"("profile", "SendOffersInfoList")",
                             R"("profile", "UpdateShopCards")", R"("profile", "UpdateShopRentCards")"}) {
        SCOPED_TRACE(call);
        EXPECT_EQ(Call("[" + call + "]").find("Exception"), std::string::npos);
    }
    EXPECT_EQ(profile->profileData->GetUserStatistic(UserStatisticType::Victory), 0);
    EXPECT_TRUE(profile->profileData->shopCards && profile->profileData->shopRentCards);
}

}
