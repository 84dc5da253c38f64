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
             {R"("profile", "GetRewardTask", {"reward": {"experience": 9,
                  "cards": {"DeployDragon": {"cardCount": 1}}}})", "ArgumentException "},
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

// The server leaves out what is empty, and with it whole loots.
TEST_F(LoggedIn, AnAbsentLootIsEmpty) {
    EnterClan();
    Call(R"(["raidUser", "SetRaidInformation"], ["treasureUser", "SetTreasureInformation"])");
    for (std::string call : {R"("profile", "GetChestLoot")", R"("profile", "GetChestLootShop")", R"("profile",
                                 "OpenSeasonChest")",
                             R"("profile", "GetRewardChest")", R"("profile", "GetRewardForUpdate")",
                             R"("profile", "OpenPiggyBankChestSuccess")", R"("profile", "BuyOfferStarterSuccessfully")",
                             R"("profile", "BuyOfferPromoSuccessfully", {"lootList": [{}]})", R"("raidUser",
                                 "ReceiveRaidFinalReward")",
                             R"("treasureUser", "ReceiveTreasureReward")", R"("clanUser", "OpenClanWarRewardChest")",
                             R"("clanUser", "GetClanBuildRewardSuccess", {"chestLoot": {}})"}) {
        SCOPED_TRACE(call);
        EXPECT_EQ(Call("[" + call + "]").find("Exception"), std::string::npos);
    }
}

}
