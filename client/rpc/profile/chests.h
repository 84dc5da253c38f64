/*
 * Carries the life of a chest: a look at what it may drop, charging, speeding up, opening and the
 * loot it gives. Requests name a chest by slotNum, while messages that change a slot carry the
 * whole ChestSlot. Loot comes in a message of its own for each source, such as a slot, the battle
 * pass or the shop.
 */
#pragma once
#include "common/data/card.h"
#include "common/data/chest.h"
#include "common/data/common_chest_info.h"
#include "common/data/loot.h"

namespace Kestrova::Client {

// Slots 0 to 3 are those of the chest menu, 4 is the free chest and 5 the glory chest.
MESSAGE(ShowSlotNecessaryDropArgs, (int) slotNum);
MESSAGE(ShowSlotNecessaryDropClientArgs, (int) slotNum, (Ref<CommonChestInfo>) commonChestInfo, (int) dogtags);
MESSAGE(ChargeChestArgs, (int) slotNum);
MESSAGE(ChargeChestClientArgs, (Ref<ChestSlot>) slot);
MESSAGE(SpeedUpOpeningChestArgs, (int) slotNum);
MESSAGE(UpdateChestSlotArgs, (Ref<ChestSlot>) slot);
MESSAGE(OpenChestArgs, (int) slotNum);
MESSAGE(OpenChestForceArgs,
    (int) slotNum,
    (int) countOpenTutorialChest);  // always -1
MESSAGE(AddChestArgs, (Ref<ChestSlot>) slot);

// The reply is a refusal when it has a slot whose slotNumber is below 0: -1 gives true, while slot
// 0 and a reply without a slot give false. The test for a slot must come first, since slot may be
// null. Ask IsRefused before using the loot.
struct GetChestLootArgs : Record {
    RECORD(GetChestLootArgs,
        (Ref<ChestSlot>) slot,  // none if it stays as it is
        (ChestType) chestType,
        (Ref<LootFromChestData>) lootFromChest,
        (int) piggyBankPercentCharge,
        (int64_t) piggyBankCoolDown)

    bool IsRefused() const { return slot && slot->slotNumber < 0; }
};
// Has no slot, so a refusal can't be expressed here as in GetChestLootArgs.
MESSAGE(GetChestLootBattlePassArgs,
    (ChestType) chestType,
    (Ref<LootFromChestData>) lootFromChest,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown);
MESSAGE(GetChestLootShopArgs,
    (ChestType) chestType,
    (Ref<LootFromChestData>) lootFromChest,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown);
// Has a slot like GetChestLootArgs, but no IsRefused.
MESSAGE(GetChestLootWarlordArgs,
    (Ref<ChestSlot>) slot,
    (ChestType) chestType,
    (Ref<LootFromChestData>) lootFromChest,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown,
    (int64_t) boostMedalsEndTime);

MESSAGE(ChangeCardInChestArgs, (CardInfo::CardType) oldCardType, (CardInfo::CardType) newCardType, (int) countCards);
MESSAGE(ChooseCardInChestArgs, (CardInfo::CardType) oldCardType, (CardInfo::CardType) newCardType, (int) countCards);

// Chests of the shop: here slotNum is the number of the shop's item.
MESSAGE(ShowNecessaryDropShopArgs, (int) slotNum);
MESSAGE(ShowNecessarilyDropShopClientArgs, (int) slotNum, (Ref<CommonChestInfo>) commonChestInfo, (int) dogtags);
MESSAGE(ShopBuyChestArgs, (int) slotNum);

// What a chest can hold.
MESSAGE(ShowCommonArenaChestInfoArgs, (ChestType) chestType);
// Returns chestType beside the contents, so the answer tells which chest it describes.
MESSAGE(ShowCommonChestInfoClientArgs, (ChestType) chestType, (Ref<CommonChestInfo>) commonChestInfo);
MESSAGE(GetChestInfoArgs, (ChestType) chestType, (int) arena);
// Names neither slot nor chest type, so the receiver has to know which chest it asked about.
MESSAGE(ShowNecessaryChestInfoDropClientArgs, (Ref<CommonChestInfo>) commonChestInfo, (int) dogtags);
MESSAGE(CommonChestInfoToProfileArgs, (ChestType) chestType, (Ref<ChestData>) chestData);

}
