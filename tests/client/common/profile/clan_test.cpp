#include "client/common/profile/clan_war_group.h"
#include "client/common/profile/clan_war_hexes.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/chat_messages.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/profile/login_snapshot.h"
#include "common/lists/exp_for_level_list.h"
#include "framework/rpc/proto_rpc_protocol.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

class ProfileClan : public LoggedIn {
protected:
    ProfileClan() { EnterClan(); }
    std::string Chat() { return ToJson(data.clanChat->messagesId); }

    ProfileData& data = *profile->profileData;
};

TEST_F(ProfileClan, IsKnownAfterItsAnswer) {
    EXPECT_TRUE(data.IsLeaderCaln());
    EXPECT_EQ(data.GetInfluencePoints(), 20);
    EXPECT_EQ(data.clan->membersData.Count(), 2);
    EXPECT_EQ(data.clanBuildProfile->currentBuildIndex, 4);
    EXPECT_EQ(Call(R"(["clanUser", "SendProfileClan"])"), "");  // nothing about a clan
    EXPECT_TRUE(data.InClan());
    EXPECT_EQ(Call(R"(["clanUser", "UpdateClanData", {"clanData": {"clanId": "other"}}])"), "");
    EXPECT_EQ(Call(R"(["clanUser", "UpdateClanData", {"clanData": {"clanId": "c1",
                       "name": "Bears"}}])"), "UpdateClanData ");
    Call(R"(["clanUser", "SendProfileClan", {"clanData": {"clanId": "c2"}}])");
    EXPECT_FALSE(data.clanBuildProfile) << "that was the clan before";
    server.SendAll(ProtoRpcProtocol().ToMessage({New<Invocation>("clanUser", "SendProfileClan", nullptr)}));
    EXPECT_TRUE(game.Await([this] { return !data.InClan(); })) << "without a record he has none";
}

TEST_F(ProfileClan, AMessageIsListedOnceAndUnreadUntilSeen) {
    int unread = -1;
    profile->OnUpdateClanChatMark.Add([&](int count) { unread = count; });
    const char* message = R"(["clanUser", "SendNewPlayerMessage", {"messageId": "msg2",
                              "playerMessage": {"messageText": "Hello"}}])";
    EXPECT_EQ(Call(message), "UpdateClanChatMark ");
    EXPECT_EQ(Call(message), "UpdateClanChatMark ");
    EXPECT_EQ(Chat(), R"(["jcl1","rqc1","msg2"])");
    EXPECT_EQ(unread, 3);
    profile->SelectReadingChatReadMessageList();
    profile->UpdateClanChatMark();
    EXPECT_EQ(unread, 0);
}

TEST_F(ProfileClan, MessagesOfEachKindAreRemoved) {
    data.clanChat->infoMessages.Add("rcl1", New<ClanChatInfoMessageData>());
    for (std::string id : {"jcl1", "rqc1", "rcl1"})
        EXPECT_EQ(Call(R"(["clanUser", "SendRemoveClanMessage", {"messageId": ")" + id + "\"}]"),
                  "SendRemoveClanMessage UpdateClanChatMark ");
    EXPECT_EQ(Chat(), "[]");
    EXPECT_TRUE(data.clanChat->infoMessages.IsEmpty());
    EXPECT_EQ(Call(R"(["clanUser", "SendRemoveClanMessage", {"messageId": "xyz1"}])"), "");
}

TEST_F(ProfileClan, AnOwnRequestSaysWhenTheNextMayCome) {
    EXPECT_EQ(Call(R"(["clanUser", "SendNewCardRequestingMessage", {"messageId": "rqc2", "timeRequestCardForClan": 7000,
                       "cardRequestingMessage": {"userId": "player-1",
                       "cardType": "DeployRookie"}}])"), "UpdateClanChatMark ");
    EXPECT_EQ(data.userInClanDynamicData->timeRequestCardForClan, 7000);
    EXPECT_EQ(Reported(), Lines{"union Wolves request"});
    Call(R"(["clanUser", "SendNewCardRequestingMessage", {"messageId": "rqc3", "timeRequestCardForClan": 8000,
             "cardRequestingMessage": {"userId": "player-1"}}])");
    EXPECT_EQ(data.userInClanDynamicData->timeRequestCardForClan, 8000) << "also with a card of a later version";
}

TEST_F(ProfileClan, GivingCardsIsRewarded) {
    int64_t nextLevel = game.Get<ExpForLevelList>()->GetExpirienceByLevel(4);
    data.experience = nextLevel - 1;
    EXPECT_EQ(Call(R"(["clanUser", "UpdateCardRequestingMessage", {"messageId": "rqc1", "fromUserId": "player-1",
                       "toUserId": "player-2",
                       "countDonate": 2, "cardRequestingMessage": {"cardType": "DeployRookie",
                       "currentRequestingCount": 4, "maxRequestingCount": 4},
                       "clanData": {"clanId": "c1"}}])"),
              "ChangeCardCount LevelUp ChangeAmmo UpdateCardRequestingMessage ");
    EXPECT_EQ(data.cards[CardInfo::CardType::DeployRookie]->cardCount, 1);
    EXPECT_EQ(data.userInClanDynamicData->currentCountDonationsCards, 2);
    EXPECT_EQ(data.ammo, 1245);
    EXPECT_EQ(data.experience, nextLevel);
    EXPECT_EQ(Chat(), R"(["jcl1"])");  // the request is met
    EXPECT_EQ(Reported(), Lines({"item_changed card_unknown -2 clan_request 1",
                                 "item_changed soft 5 clan_request 1245"}));
}

TEST_F(ProfileClan, GivenCardsArrive) {
    Call(R"(["clanUser", "UpdateCardRequestingMessage", {"messageId": "rqc1", "fromUserId": "player-2",
             "fromUserName": "Owl", "toUserId": "player-1",
             "countDonate": 2, "cardRequestingMessage": {"cardType": "DeployRookie", "maxRequestingCount": 4},
             "clanData": {"clanId": "c1"}}])");
    EXPECT_EQ(data.cards[CardInfo::CardType::DeployRookie]->cardCount, 5);
    EXPECT_EQ(data.userInClanDynamicData->cardsReceivedData->listUsers["Owl"], 2);
    EXPECT_EQ(Chat(), R"(["jcl1","rqc1"])");
}

TEST_F(ProfileClan, GivenCardsArriveAfterThePlayerHasLeft) {
    Call(R"(["clanUser", "LeaveClanSuccessfully", {"leftClanUserId": "player-1"}])");
    Call(R"(["clanUser", "UpdateCardRequestingMessage", {"messageId": "rqc1", "toUserId": "player-1",
             "countDonate": 2, "cardRequestingMessage": {"cardType": "DeployRookie"}}])");
    EXPECT_EQ(data.cards[CardInfo::CardType::DeployRookie]->cardCount, 5);
}

TEST_F(ProfileClan, AMemberLeaves) {
    data.clan->membersData[0]->clanMemberType = ClanInfo::MemberType::Member;
    EXPECT_EQ(Call(R"(["clanUser", "LeaveClanSuccessfully", {"leftClanUserId": "player-2",
                       "newLeaderClan": "player-1", "clanData": {"clanId": "c1"},
                       "infoMessage": {"messageId": "lcl1", "infoMessage": {}}}])"),
              "LeaveClanSuccessfully UpdateClanChatMark ");
    EXPECT_EQ(data.clan->membersData.Count(), 1);
    EXPECT_TRUE(data.IsLeaderCaln());
    EXPECT_EQ(Chat(), R"(["jcl1","lcl1"])");  // without the leaver's request for cards
    EXPECT_EQ(Call(R"(["clanUser", "LeaveClanSuccessfully",
                       {"leftClanUserId": "player-1"}])"), "LeaveClanSuccessfully ");
    EXPECT_FALSE(data.InClan() || data.clanChat || data.clanBuildProfile);
}

TEST_F(ProfileClan, StaysWhatItIsWhenOnlyItsMembersAreToldOf) {
    Call(R"(["clanUser", "JoinToClanSuccessfullyToOtherUsers", {"clanMember": {"userId": "player-3"}}])");
    EXPECT_EQ(data.clan->membersData.Count(), 3);
    Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-3"}],
            ["clanUser", "LeaveClanSuccessfully", {"leftClanUserId": "player-2"}])");
    EXPECT_EQ(data.clan->membersData.Count(), 1);
    EXPECT_EQ(data.clan->clanData->name, "Wolves");
}

TEST_F(ProfileClan, ANewClanIsPaidFor) {
    EXPECT_EQ(Call(R"(["clanUser", "ClanCreateSuccessfully", {"sendProfileClanArgs": {"clanData": {"clanId": "c2",
                       "name": "Bears"}}}])"),
              "SendProfileClan ChangeAmmo UpdateProfile ClanCreateSuccessfully ");
    EXPECT_EQ(data.ammo, 240);
    EXPECT_EQ(Reported(), Lines({"item_changed soft -1000 union_creation 240", "union Bears creation"}));
}

TEST_F(ProfileClan, TheServerMayHaveToldOfTheClanBefore) {
    EXPECT_EQ(Call(R"(["clanUser", "ClanCreateSuccessfully"])"), "ChangeAmmo UpdateProfile ClanCreateSuccessfully ");
    EXPECT_EQ(Call(R"(["clanUser", "JoinToClanSuccessfully"])"), "JoinToClanSuccessfully ");
    EXPECT_TRUE(data.userInClanDynamicData);
    EXPECT_EQ(Reported(), Lines({"item_changed soft -1000 union_creation 240", "union Wolves creation",
                                 "union Wolves join"}));
}

// Windows wait for these events.
TEST_F(ProfileClan, TheWarIsToldOfWithoutAllOfItsRecords) {
    Call(R"(["clanUser", "SetClanWarState", {"clanWarGroupId": "g1"}])");
    EXPECT_EQ(Call(R"(["clanUser", "AddInfluenceToHexSuccess", {"clansWarPoints": {"c1": 7}}])"),
              "AddInfluenceToHexSuccess ");
    EXPECT_EQ(data.clansInfoInClanWarGroupData->GetClanWarPoints("c1"), 7);

    data.userInClanDynamicData = nullptr;
    data.clanWarHexsData = nullptr;
    for (std::string event : {"SetClanWarDataToBattleSuccess", "EndClanBattle", "ResetClanBattleTimer",
                              "ReceiveHexRewardSuccess"})
        EXPECT_EQ(Call(R"(["clanUser", ")" + event + "\"]"), event + " ");
}

TEST_F(ProfileClan, AWonClanBattleBringsInfluence) {
    EXPECT_EQ(Call(R"(["clanUser", "EndClanBattle", {"result": "Win", "influencePoints": 15, "countBattles": 1,
                       "timeResetBattle": 9000}])"),
              "UpdateInfluencePoints EndClanBattle ");
    EXPECT_EQ(data.GetInfluencePoints(), 35);
    EXPECT_EQ(Reported(), Lines{"item_changed influence_points 15 clan_battle 35"});
    profile->AddInfluencePoints(-50);
    EXPECT_EQ(data.GetInfluencePoints(), 0);
    profile->AddClanBattles(-100);
    EXPECT_EQ(data.userInClanDynamicData->clanWarUserDynamicData->countBattles, 0);
}

TEST_F(ProfileClan, ANewWarGroupHasANewMap) {
    auto state = [&](const std::string& group, int x) {
        return Call(R"(["clanUser", "SetClanWarState", {"timeEndClanWar": 9000000000000, "clanWarGroupId": ")" + group +
                    R"(", "hexData": [{"hexPosition": {"x": )" + std::to_string(x) + R"(, "y": 0}}]}])");
    };
    EXPECT_EQ(state("g1", 1), "SetClanWarState ");
    state("g1", 2);
    EXPECT_EQ(data.clanWarHexsData->hexMap.Count(), 2);
    state("g2", 3);
    EXPECT_EQ(data.clanWarHexsData->hexMap.Count(), 1);
    EXPECT_EQ(Call(R"(["clanUser", "SetClanWarFieldState", {"clanWarGroupId": "g1"}])"), "");
    EXPECT_EQ(Reported(), Lines({"union Wolves war_start g1", "union Wolves war_start g2"}));
}

TEST_F(ProfileClan, ClansKeepNamesThatComeBeforeTheirWar) {
    Call(R"(["clanUser", "GetInfoAboutClanInClanWarGroup", {"clanWarGroupId": "g0", "clanId": "old", "clanName": "Bears"}],
            ["clanUser", "GetInfoAboutClanInClanWarGroup", {"clanWarGroupId": "g1", "clanId": "c3", "clanName": "Foxes"}],
            ["clanUser", "SetClanWarState", {"clanWarGroupId": "g1"}],
            ["clanUser", "GetInfoAboutClanInClanWarGroup", {"clanWarGroupId": "g1", "clanId": "c2", "clanName": "Owls"}])");
    std::string names;
    for (auto& [id, clan] : data.clansInfoInClanWarGroupData->clansInfoInClanWarGroupData) names += clan->clanName + " ";
    EXPECT_EQ(names, "Foxes Wolves Owls ");
}

TEST_F(ProfileClan, TheWarsEndTakesTheInfluence) {
    EXPECT_EQ(Call(R"(["clanUser", "ReceiveClanWarEndReward", {"chestType": "ClanBP", "chestLevel": 5}])"),
              "UpdateInfluencePoints ReceiveClanWarEndReward ");
    EXPECT_EQ(data.GetInfluencePoints(), 0);
    EXPECT_EQ(data.userInClanDynamicData->clanWarUserDynamicData->clanChestReceivedData->levelChest, 5);
}

TEST_F(ProfileClan, ADonationIsPaidAndCounted) {
    EXPECT_EQ(Call(R"(["clanUser", "ClanBuildDonateSuccess", {"ammo": 50, "currentDonation": 150}])"),
              "ChangeAmmo ClanBuildDonateSuccess ");
    EXPECT_EQ(data.ammo, 1190);
    EXPECT_EQ(data.clanBuildProfile->currentDonation, 150);
    EXPECT_EQ(data.userInClanDynamicData->clanBuildUserDynamicData->donatePerDayCount, 1);
    auto& given = data.clanBuildProfile->usersClanBuildData["player-1"]->donationSum;
    int before = given;
    Call(R"(["clanUser", "ClanBuildDonateSuccess", {"ammo": 20, "currentDonation": 170}])");
    EXPECT_EQ(given, before + 20);
}

TEST_F(ProfileClan, AFinishedBuildingGivesWayToTheNext) {
    int last = login->clanBuildParams->buildsList.Count() - 1;
    data.clanBuildProfile->currentBuildIndex = last;
    data.clanBuildProfile->currentDonation = 100;
    data.clanBuildProfile->usersClanBuildData.Set("player-2", New<ClanBuildUserData>(100, 0));
    EXPECT_EQ(Call(R"(["clanUser", "ClanBuildBuildingCompleteSuccess", {"indexBuild": 1, "rewardDailyTime": 7000}])"),
              "ClanBuildBuildingCompleteSuccess ");
    EXPECT_EQ(data.clanBuildProfile->currentBuildIndex, 0);
    EXPECT_EQ(data.clanBuildProfile->currentDonation, 0);
    EXPECT_EQ(data.clanBuildProfile->usersClanBuildData.Count(), 0);
    EXPECT_EQ(data.clanBuildProfile->buildLevels[last], 3);  // as high as it gets
    EXPECT_EQ(data.userInClanDynamicData->clanBuildUserDynamicData->rewardBuildDailyTime[1], 7000);
}

TEST_F(ProfileClan, ABuildingThatIsNotListedBeginsAtTheBottom) {
    data.clanBuildProfile->buildLevels = {1};
    Call(R"(["clanUser", "ClanBuildBuildingCompleteSuccess"])");
    EXPECT_EQ(ToJson(data.clanBuildProfile->buildLevels), "[1,0,0,0,1]");
}

TEST_F(ProfileClan, WhatTheServerDoesntSayOfAMembersDeedsBeginsAtNothing) {
    data.userInClanDynamicData = nullptr;
    EXPECT_EQ(Call(R"(["clanUser", "SetClanBuildDataSuccess", {"clanBuildData": {"buildLevels": [1, 1]}}])"),
              "SetClanBuildDataSuccess ");
    Call(R"(["clanUser", "GetClanBuildRewardSuccess", {"buildIndex": 1, "rewardDailyTime": 7000, "chestLoot": {}}])");
    EXPECT_EQ(ToJson(data.userInClanDynamicData->clanBuildUserDynamicData->rewardBuildDailyTime), "[0,7000,0,0,0]");
}

TEST_F(ProfileClan, ANewDayGivesBackWhatItsCallNames) {
    auto& mine = *data.userInClanDynamicData->clanBuildUserDynamicData;
    auto counts = [&] {
        return ToJson(List{mine.donatePerDayCount, mine.forceTimePerDayCount, mine.forceTimeAdsPerDayCount});
    };
    for (auto [call, left] : {std::pair{"Donate", "[0,2,3]"}, {"ForceTime", "[1,0,3]"}, {"ForceTimeAds", "[1,2,0]"}}) {
        mine.donatePerDayCount = 1;
        mine.forceTimePerDayCount = 2;
        mine.forceTimeAdsPerDayCount = 3;
        Call(Format(R"(["clanUser", "ResetClanBuild{0}Timer"])", call));
        EXPECT_EQ(counts(), left) << call;
    }
}

TEST_F(ProfileClan, SpeedingUpCostsDogTagsOrAnAd) {
    const std::string begin = R"(["clanUser", "ClanBuildForceTimeSuccess", {"step": 1, "forceTime": 60, "dogTags": )";
    EXPECT_EQ(Call(begin + "10}]"), "AddDogTags ClanBuildForceTimeSuccess ");
    EXPECT_EQ(Call(begin + "0}]"), "ClanBuildForceTimeSuccess ");
    EXPECT_EQ(data.clanBuildProfile->usersClanBuildData["player-1"]->donationTime, 120);
    EXPECT_EQ(Reported(), Lines({"union Wolves speed_up_on_hard", "item_changed hard -10 clan_building_5 75",
                                 "union Wolves speed_up_on_ads"}));
}

}
