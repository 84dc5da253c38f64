#include "client/rpc/profile/arena_challenge.h"
#include "client/rpc/profile/rewards.h"
#include "server/requests.h"

namespace Server {

static void GiveChest(Player& player, ChestType type) { player.TellReward(type, player.Open(type, player.Arena())); }

REQUESTS(Road) {
    // Who has the battle points gets the reward, once. New arenas bring a chest.
    On("profile.getBattlePointsReward", [](Player& player, GetBattlePointsRewardArgs& wish) {
        auto& road = *player.battlePointsRewardProfile;
        player.TellBalances();
        for (auto& id : wish.battlePointsRewardIdList) {
            auto reward = player.battlePointsRewardDataList.Find([&](auto& one) { return one->id == id; });
            if (!reward || reward->battlePoints > player.battlePoints || road.GetRewardState(id)) continue;
            road.battlePointsRewardStateMap.Set(id, New<BattlePointsRewardProfileElement>(true, 0));
            if (ChestType chest; TryParse(reward->rewardId, chest)) GiveChest(player, chest);
        }
        player.Tell(New<UpdateBattlePointsRewardProfileArgs>(&road, player.battlePoints));
    });

    // The season of the arenas has ended, and the player has seen it.
    On("profile.getSeasonChest", [](Player& player) {
        auto& season = *player.arenasChallengeProfile;
        bool isReward = season.isEndArenasChallenge && season.IsReward();
        season.isEndArenasChallenge = false;
        if (!isReward) return player.Tell("profile.NoSeasonChest");
        auto [loot, charge] = player.Open(ChestType::Season, player.Arena());
        player.Tell(New<OpenSeasonChestArgs>(loot, charge, player.piggyBankProfile->endCoolDown));
    });

    // The league's chest of an event that has ended
    On("profile.getEventLostReward", [](Player& player) {
        auto& event = *player.playerEventProfile;
        if (event.eventInfo->eventId != "Rates" || !event.currentStage) throw Refusal("he has lost no reward");
        event.currentStage = 0;
        GiveChest(player, ChestType::EventRates);
    });
}

}
