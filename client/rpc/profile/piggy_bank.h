/*
 * Answers to opening the piggy bank, with the loot or the reason for failure, and the end of its
 * cooldown.
 */
#pragma once
#include "common/data/loot.h"
#include "common/data/piggy_bank.h"

namespace Kestrova::Client {

// dogTags is the player's balance afterwards.
MESSAGE(OpenPiggyBankChestSuccessArgs, (Ref<LootFromChestData>) loot, (int) levelPiggyBank, (int) dogTags);
MESSAGE(OpenPiggyBankChestUnsuccessArgs,
    (PiggyBankInfo::OpenPiggyBankChestUnsuccessType) openPiggyBankChestUnsuccessType);
MESSAGE(SetPiggyCoolDownTimeArgs, (int64_t) endCoolDown);

}
