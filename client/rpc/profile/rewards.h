#pragma once
#include "common/data/battle_points.h"
#include "common/data/chest.h"
#include "common/data/loot.h"
#include "common/data/mail.h"
#include "common/data/reward.h"

namespace Kestrova::Client {

// A chest that the server grants outside the chest slots: for a day, a task, a mail, a promo code, an event.
MESSAGE(GetRewardChestArgs,
    (ChestType) chestType,
    (Ref<LootFromChestData>) lootFromChest,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown,
    (MailSourceType) mailSourceType);
MESSAGE(GetRewardChestUnsuccessArgs, (ChestType) chestType);
MESSAGE(GetRewardAmmoArgs, (int) ammoCount);
MESSAGE(GetRewardDogTagsArgs, (int) dogTagsCount);
MESSAGE(GetRewardCardsArgs, (List<Ref<SlotsCardData>>) cardsSlotsData);

// The road of rewards that battle points unlock.
MESSAGE(GetBattlePointsRewardArgs, (List<String>) battlePointsRewardIdList);
MESSAGE(UpdateBattlePointsRewardProfileArgs, (Ref<BattlePointsRewardProfile>) profile, (int) battlePoints);

MESSAGE(GetRewardForUpdateArgs,
    (Ref<LootFromChestData>) loot,  // only with a chest
    (int) dogTags,
    (ChestType) chestType,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown);
MESSAGE(ReceiveRewardTutorialDirectControlArgs, (int) rewardAmmo);
MESSAGE(GetBattlePassRewardPowerCardsArgs, (List<Ref<RewardPowerCards>>) powerCards);

// What the player had earned but not taken when a battle-pass season ended.
MESSAGE(AddForceRewardsAfterEndSeasonArgs,
    (List<Ref<LootFromChestData>>) loots,
    (List<Ref<RewardPowerCards>>) powerCardsList,
    (String) idPack,  // of emoji; empty when there are none
    (List<String>) idSmileList);

}
