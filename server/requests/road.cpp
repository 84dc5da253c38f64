#include "client/rpc/profile/arena_challenge.h"
#include "client/rpc/profile/rewards.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

// What stands at his arena, from the middle of the road on
static int FigureOfSeason(const Player& player) {
    auto arena = player.arenasInfoList.Find([&](auto& one) { return one->rank == player.rank; });
    return player.arenasChallengeParams->arenasChallengeData->battlePointsChallenge.Get(std::to_string(arena->battlePoints));
}

REQUESTS(Road) {
    // Who has the battle points gets the reward, once. New arenas bring a chest.
    On("profile.getBattlePointsReward", [](Player& player, GetBattlePointsRewardArgs& wish) {
        auto& road = *player.battlePointsRewardProfile;
        player.TellBalances();
        for (auto& id : wish.battlePointsRewardIdList) {
            auto reward = player.battlePointsRewardDataList.Find([&](auto& one) { return one->id == id; });
            if (!reward || reward->battlePoints > player.battlePoints || road.GetRewardState(id)) continue;
            road.battlePointsRewardStateMap.Set(id, New<BattlePointsRewardProfileElement>(true, 0));
            if (ChestType chest; TryParse(reward->rewardId, chest))
                player.TellReward(chest, player.Open(chest, player.Arena()));
        }
        player.Tell(New<UpdateBattlePointsRewardProfileArgs>(&road, player.battlePoints));
    });

    On("profile.getArenaChallengeTime", [](Player& player) {
        player.Tell("profile.GetArenaChallengeTime", New<GetArenasChallengeTimeArgs>(player.arenaSeasonEnd));
    });
    // The season of the arenas ends with the month, and brings a chest to whoever has come far enough. It waits while
    // he still has to take the last one's.
    On("profile.checkArenaSeason", [](Player& player) {
        auto& ended = player.arenasChallengeProfile;
        if (!HasCome(player.arenaSeasonEnd) || ended->isEndArenasChallenge) return;
        player.arenaSeasonEnd = MonthAfter(std::max(player.arenaSeasonEnd, Now()));
        ended = New<ArenasChallengeProfile2>(FigureOfSeason(player), true, player.battlePoints);
        player.Tell(New<ShowArenasChallengeTimeEndArgs>(
            ended->IsReward(), false, player.rank, player.arenaKey, player.arenaKeyMax, player.userStatistic,
            player.battlePoints));
    });
    // The player has seen that it has ended.
    On("profile.getSeasonChest", [](Player& player) {
        auto& season = *player.arenasChallengeProfile;
        bool isReward = season.isEndArenasChallenge && season.IsReward();
        season.isEndArenasChallenge = false;
        if (!isReward) return player.Tell("profile.NoSeasonChest");
        auto [loot, charge] = player.Open(ChestType::Season, player.Arena());
        player.Tell(New<OpenSeasonChestArgs>(loot, charge, player.piggyBankProfile->endCoolDown));
    });
}

}
