#include "client/rpc/clan_user/buildings.h"
#include <gtest/gtest.h>
#include "server/clan.h"
#include "server/data.h"
#include "tests/support/fresh_core.h"

namespace Server {

// The stand-in server's player, whose clan has its first building and pays for the second, which costs 4000 ammo.
class ServerBuildings : public testing::Test {
protected:
    std::string Ask(const std::string& request, Ref<Record> argument = nullptr) {
        try {
            heard = player->Answer({"clanUser", request, argument});
        } catch (const Refusal& refusal) {
            return refusal.what();
        }
        return heard[0]->methodName;
    }
    template <class R> Ref<R> Heard() { return As<R>(heard[0]->arguments); }

    FreshCore game;
    Ref<Player> player = Player::Load("veteran");
    ClanBuildData& state = *player->clan->clanBuildData;
    ClanBuildUserDynamicData& own = *player->clan->userInClanDynamicData->clanBuildUserDynamicData;
    List<Ref<Invocation>> heard;
};

TEST_F(ServerBuildings, GrowFromADonationToAReward) {
    int ammo = player->ammo, dogTags = player->dogTags;
    state.currentDonation = 3650;
    for (int price : {50, 100}) {
        EXPECT_EQ(Ask("tryClanBuildDonate"), "ClanBuildDonateSuccess");
        EXPECT_EQ(Heard<ClanBuildDonateSuccessArgs>()->ammo, price);
    }
    EXPECT_FALSE(Heard<ClanBuildDonateSuccessArgs>()->isDonationComplete);
    EXPECT_EQ(state.usersClanBuildData["player-1"]->donationSum, 150);
    EXPECT_EQ(Ask("tryClanBuildForceTime"), "nothing is being built");
    Ask("tryClanBuildDonate");
    EXPECT_TRUE(Heard<ClanBuildDonateSuccessArgs>()->isDonationComplete);
    EXPECT_EQ(player->ammo, ammo - 350);
    EXPECT_EQ(Ask("tryClanBuildDonate"), "it is paid for already");

    int64_t end = state.currentTimeBuilding;
    EXPECT_EQ(Ask("tryClanBuildForceTime"), "ClanBuildForceTimeSuccess");
    EXPECT_EQ(Ask("tryClanBuildForceTime"), "he has done all that he can today");
    EXPECT_EQ(player->dogTags, dogTags - 10);
    EXPECT_EQ(Ask("tryClanBuildForceTimeAds"), "ClanBuildForceTimeSuccess");
    EXPECT_EQ(Heard<ClanBuildForceTimeSuccessArgs>()->dogTags, 0);
    EXPECT_EQ(state.currentTimeBuilding, end - 4'500'000);

    EXPECT_EQ(Ask("setClanBuildDonateBuildingComplete"), "SetClanBuildDataSuccess") << "not yet";
    state.currentTimeBuilding = Now();
    EXPECT_EQ(Ask("setClanBuildDonateBuildingComplete"), "ClanBuildBuildingCompleteSuccess");
    EXPECT_EQ(state.buildLevels[1], 1);
    EXPECT_EQ(state.currentBuildIndex, 2);

    auto claim = [&](int building) { return Ask("getClanBuildReward", New<ClanBuildGetRewardArgs>(building, 0)); };
    EXPECT_EQ(claim(1), "GetClanBuildRewardSuccess");
    auto loot = Heard<GetClanBuildRewardSuccessArgs>()->chestLoot->lootFromChest;
    EXPECT_EQ(loot->influencePoints, 25);
    EXPECT_EQ(loot->GetCards()[0]->count, 4);
    EXPECT_EQ(claim(1), "he has had its reward today");
    auto clanId = player->clan->clanData->clanId;
    Ask("leaveClan");
    Clan::Enter(*player, clanId, false);
    EXPECT_EQ(claim(1), "he has had its reward today") << "also whoever leaves and comes back";
    EXPECT_EQ(claim(2), "it isn't built yet");
    EXPECT_EQ(claim(7), "there is no building 7");
}

TEST_F(ServerBuildings, TakeSoManyDonationsADay) {
    own.donatePerDayCount = 4;
    EXPECT_EQ(Ask("tryClanBuildDonate"), "he has done all that he can today");
    Ask("resetClanBuildDonateTimer");
    EXPECT_EQ(own.donatePerDayCount, 4) << "the day isn't over";
    own.donatePerDayTime = Now();
    Ask("resetClanBuildDonateTimer");
    EXPECT_EQ(own.donatePerDayCount, 0);
    EXPECT_GT(Heard<ResetClanBuildDonateTimerArgs>()->cooldownDonate, Now());
}

TEST_F(ServerBuildings, AreRaisedByTheOthersToo) {
    state.currentDonation = 3999;
    player->Later(1, SomeoneBuilds);
    EXPECT_EQ(player->Pass(1)[0]->methodName, "ClanBuildOtherUserDonate");
    EXPECT_EQ(state.step, 1);
    player->Later(1, SomeoneBuilds);
    EXPECT_EQ(player->Pass(1)[0]->methodName, "ClanBuildOtherUserForceTime");
}

}
