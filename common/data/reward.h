#pragma once
#include "common/data/card.h"
#include "common/data/chest.h"

namespace Kestrova::Common::Data {

MESSAGE(RewardCards, (CardInfo::CardRarity) rarity, (int) count);
MESSAGE(RewardChests, (ChestType) chestType, (int) count);
struct RewardElement : Record {
    RECORD(RewardElement, (int) dogTags, (int) ammo, (List<Ref<RewardCards>>) cards, (Ref<RewardChests>) chests)

    // The copy has cards of its own, so that rewards can be summed up for show.
    RewardElement(const RewardElement& other);
};
MESSAGE(RewardPowerCards, (CardInfo::CardRarity) rarity, (int) count);

// A reward for lasting so long in a battle.
MESSAGE(TimeReward,
    (int) timeGet,  // seconds of battle
    (Ref<RewardElement>) reward);

// Wins with a reward, so far today.
MESSAGE(PlayerRewardCount, (int) rewardCount, (int64_t) timeToUpdate);

}
