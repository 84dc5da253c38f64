#include "client/rpc/battle_pass_user/messages.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/rewards.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

constexpr int64_t GoldenNameTime = 30 * Day;

static BattlePassRewardLevel& Level(Player& player, int number) {
    auto* level = player.battlePass->battlePassRewards->rewardByLevelMap.Find(std::to_string(number));
    if (!level) throw Refusal(Format("the pass has no level {0}", number));
    return **level;
}

static void Give(Player& player, const BattlePassRewardSlot& reward) {
    if (reward.dogTags) {
        player.dogTags += reward.dogTags;
        player.Tell(New<GetRewardDogTagsArgs>(reward.dogTags));
    } else if (reward.chestType != ChestType::None) {
        auto [loot, charge] = player.Open(reward.chestType, player.Arena());
        player.Tell(New<GetChestLootBattlePassArgs>(reward.chestType, loot, charge, player.piggyBankProfile->endCoolDown));
    } else if (!reward.powerCards.IsEmpty()) {
        for (auto& cards : reward.powerCards) player.powerCards[NameOf(cards->rarity)] += cards->count;
        player.Tell(New<GetBattlePassRewardPowerCardsArgs>(reward.powerCards));
    } else if (reward.uniqueReward == "gold_name") {
        player.playerNameMode->goldModeEndTime = Now() + GoldenNameTime;
    } else if (reward.uniqueReward == "emoji") {
        for (auto& [id, pack] : player.emojiPacksParams->emojiPacksData)
            if (!player.emojiPacks->packList.Contains(id)) return player.AddEmojiPack(id);
    }
}

REQUESTS(BattlePass) {
    On("battlePassUser.getBattlePassInformation", [](Player& player) {
        for (auto& [number, level] : player.battlePass->battlePassRewards->rewardByLevelMap)
            for (auto& reward : {level->freeSlot, level->passSlot})
                if (reward->chestType != ChestType::None)
                    reward->chestData = New<ChestData>(player.ContentsOf(reward->chestType, player.Arena()));
        player.Tell("battlePassUser.SetBattlePassInformation", player.battlePass);
    });
    On("battlePassUser.getBattlePassReward", [](Player& player, GetBattlePassRewardArgs& wish) {
        auto& level = Level(player, wish.slot);
        auto& reward = wish.isFree ? *level.freeSlot : *level.passSlot;
        if (player.battlePass->currentMedals < level.medals) throw Refusal("he has not reached this level");
        auto& taken = player.battlePass->rewardFromLevelMap;
        auto key = std::to_string(wish.slot);
        taken.AddIfMissed(key, New<BattlePassRewardGetDone>());
        bool& isTaken = wish.isFree ? taken[key]->isGetFreeSlot : taken[key]->isGetPassSlot;
        if (isTaken || !CanBeTaken(reward)) throw Refusal("there is nothing left to take");
        isTaken = true;
        Give(player, reward);
        player.Tell("battlePassUser.GetBattlePassRewardDone", New<GetBattlePassRewardDoneArgs>(wish.slot, wish.isFree));
    });
    // The next level costs what stands at the last one reached.
    On("battlePassUser.battlePassBuyNextLevel", [](Player& player) {
        auto& medals = player.battlePass->currentMedals;
        int next = 0;
        while (Level(player, next).medals <= medals) ++next;
        player.PayDogTags(Level(player, next - 1).priceLevelUp);
        medals = Level(player, next).medals;
        player.TellBalances();
        player.Tell("battlePassUser.BuyNextLevelDone", New<BuyNextLevelDoneArgs>(medals));
    });
}

}
