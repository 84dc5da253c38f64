#pragma once
#include "common/data/card.h"
#include "common/data/chest.h"

namespace Kestrova::Client {

// Copies of a card in a loot. The player may get another card in its place.
struct SlotsCardData : Record {
    RECORD(SlotsCardData,
        (CardInfo::CardType) key,
        (int) count,
        (CardInfo::CardType) alternativeForChoice,  // the player takes one of the two
        (CardInfo::CardType) changeableCard)        // the player may swap it for this one

    int surplus = 0;  // how many turned into ammo when the player's profile took them in
};
MESSAGE(SlotsCardByNationData, (List<Ref<SlotsCardData>>) cards);

// What came out of a chest, or any other reward.
struct LootFromChestData : Record {
    RECORD(LootFromChestData,
        (int) ammo,
        (Map<String, Ref<SlotsCardByNationData>>) cardByNation,  // by the nation's name
        (int) dogTags,
        (int) influencePoints)

    List<Ref<SlotsCardData>> GetCards() const;  // all of them, in a new list
    void SetCardByNation(String nation, List<Ref<SlotsCardData>> cards);  // once for each nation
};

// A chest that waits its turn to be opened before the player's eyes.
struct OpenChestRewardInfo {
    ChestType type;
    Ref<LootFromChestData> lootData;
};

// The server leaves out a loot that holds nothing.
Ref<LootFromChestData> OrEmpty(Ref<LootFromChestData> loot);

}
