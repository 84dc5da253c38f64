#include "client/rpc/battle_pass_user/messages.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/emoji.h"
#include "client/rpc/profile/rewards.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

constexpr int64_t SeasonLength = 30 * Day, GoldenNameTime = 30 * Day;
constexpr int FirstMedals = 20;  // with which everyone begins a season

static BattlePassRewardLevel& Level(Player& player, int number) {
    auto* level = player.battlePass->battlePassRewards->rewardByLevelMap.Find(std::to_string(number));
    if (!level) throw Refusal(Format("the pass has no level {0}", number));
    return **level;
}

static bool& IsTaken(Player& player, const String& level, bool isFree) {
    auto& taken = player.battlePass->rewardFromLevelMap;
    taken.AddIfMissed(level, New<BattlePassRewardGetDone>());
    return isFree ? taken[level]->isGetFreeSlot : taken[level]->isGetPassSlot;
}

bool Player::HasFromPass(const String& uniqueReward) const {
    for (auto& [number, taken] : battlePass->rewardFromLevelMap) {
        auto& level = *battlePass->battlePassRewards->rewardByLevelMap[number];
        if ((taken->isGetFreeSlot && level.freeSlot->uniqueReward == uniqueReward) ||
            (taken->isGetPassSlot && level.passSlot->uniqueReward == uniqueReward)) return true;
    }
    return false;
}

// Each bunker pays once, when his medals reach it.
void Player::EarnMedals(int count) {
    int& medals = battlePass->currentMedals;
    for (auto& [number, bunker] : battlePass->battlePassRewards->trophyBunkerMap) {
        if (bunker->medals <= medals || bunker->medals > medals + count) continue;
        ammo += bunker->ammo;
        Tell(New<GetRewardAmmoArgs>(bunker->ammo));
    }
    medals += count;
    Tell("battlePassUser.SetBattlePassInformation", battlePass);
}

static void AddPowerCards(Player& player, const BattlePassRewardSlot& reward) {
    for (auto& cards : reward.powerCards) player.powerCards[NameOf(cards->rarity)] += cards->count;
}

// The first that he hasn't; none if he has them all
static Ref<UpdateEmojiPackArgs> AddEmojiPack(Player& player) {
    for (auto& [id, pack] : player.emojiPacksParams->emojiPacksData)
        if (!player.emojiPacks->packList.Contains(id)) return New<UpdateEmojiPackArgs>(id, player.AddEmojiPack(id));
    return nullptr;
}

static void Give(Player& player, const BattlePassRewardSlot& reward) {
    if (reward.dogTags) {
        player.dogTags += reward.dogTags;
        player.Tell(New<GetRewardDogTagsArgs>(reward.dogTags));
    } else if (reward.chestType != ChestType::None) {
        auto [loot, charge] = player.Open(reward.chestType, player.Arena());
        player.Tell(New<GetChestLootBattlePassArgs>(reward.chestType, loot, charge, player.piggyBankProfile->endCoolDown));
    } else if (!reward.powerCards.IsEmpty()) {
        AddPowerCards(player, reward);
        player.Tell(New<GetBattlePassRewardPowerCardsArgs>(reward.powerCards));
    } else if (reward.uniqueReward == "gold_name") {
        player.playerNameMode->goldModeEndTime = Now() + GoldenNameTime;
        player.Tell(New<ChangePlayerNameModeArgs>(player.playerNameMode));
    } else if (reward.uniqueReward == "emoji") {
        if (auto pack = AddEmojiPack(player)) {
            player.emojiPacks->lastBuy = Now();  // as the client then counts it
            player.Tell(pack);
        }
    } else if (reward.uniqueReward == "chest_speedup") {
        player.UnlockNextChest();
    }
}

static void GiveTheRest(Player& player, const BattlePassRewardSlot& reward, AddForceRewardsAfterEndSeasonArgs& rest) {
    if (reward.uniqueReward == "emoji") {
        if (auto pack = AddEmojiPack(player)) rest.idPack = pack->idPack, rest.idSmileList = pack->idSmileList;
    } else if (!reward.uniqueReward.IsNullOrEmpty()) {
        Give(player, reward);
    } else {
        bool isChest = reward.chestType != ChestType::None;
        auto loot = isChest ? player.Draw(player.ContentsOf(reward.chestType, player.Arena())) : New<LootFromChestData>();
        loot->dogTags += reward.dogTags;
        player.Add(*loot);
        rest.loots.Add(loot);
        AddPowerCards(player, reward);
        rest.powerCardsList.AddRange(reward.powerCards);
    }
}

// What he has earned and not taken by the end of the season. The client shows no windows for it.
static void GiveTheRest(Player& player) {
    auto rest = New<AddForceRewardsAfterEndSeasonArgs>();
    rest->idPack = "";
    for (auto& [number, level] : player.battlePass->battlePassRewards->rewardByLevelMap)
        for (bool isFree : {true, false}) {
            auto& reward = isFree ? *level->freeSlot : *level->passSlot;
            if (level->medals > player.battlePass->currentMedals || !CanBeTaken(reward) ||
                IsTaken(player, number, isFree)) continue;
            GiveTheRest(player, reward, *rest);
        }
    player.Tell(rest);
}

static void BeginNextSeason(Player& player) {
    auto& pass = *player.battlePass;
    player.battlePassEnd = Now() + SeasonLength;
    pass.season = ++pass.globalSeason;
    pass.seasonHashId = pass.globalSeasonHashId = Format("season_{0}", player.battlePassEnd);
    pass.currentMedals = 0;
    pass.rewardFromLevelMap = {};
    player.Tell("battlePassUser.BattlePassStartSeason", New<BattlePassStartSeasonArgs>(
        pass.season, pass.seasonHashId, player.battlePassEnd, pass.battlePassRewards));
    player.EarnMedals(FirstMedals);
}

REQUESTS(BattlePass) {
    On("battlePassUser.getBattlePassSeasonTime", [](Player& player) {
        auto& pass = *player.battlePass;
        player.Tell("battlePassUser.GetBattlePassSeasonTime", New<GetBattlePassSeasonTimeArgs>(
            player.battlePassEnd, pass.globalSeason, pass.globalSeasonHashId));
    });
    On("battlePassUser.checkBattlePassSeason", [](Player& player) {
        if (!HasCome(player.battlePassEnd)) return;
        GiveTheRest(player);
        BeginNextSeason(player);
    });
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
        bool& isTaken = IsTaken(player, std::to_string(wish.slot), wish.isFree);
        if (isTaken || !CanBeTaken(reward)) throw Refusal("there is nothing left to take");
        isTaken = true;
        Give(player, reward);
        player.Tell("battlePassUser.GetBattlePassRewardDone", New<GetBattlePassRewardDoneArgs>(wish.slot, wish.isFree));
    });
    // The next level costs what stands at the last one reached, and brings the medals that lie between the two.
    On("battlePassUser.battlePassBuyNextLevel", [](Player& player) {
        auto& medals = player.battlePass->currentMedals;
        int next = 0;
        while (Level(player, next).medals <= medals) ++next;
        auto& last = Level(player, next - 1);
        player.PayDogTags(last.priceLevelUp);
        player.TellBalances();
        player.EarnMedals(Level(player, next).medals - last.medals);
        player.Tell("battlePassUser.BuyNextLevelDone", New<BuyNextLevelDoneArgs>(medals));
    });
}

}
