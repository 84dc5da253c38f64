#pragma once
#include "common/data/card.h"
#include "common/data/deck.h"

namespace Kestrova::Client {

// What the machine gives of a card of one rarity.
MESSAGE(CardRaritySlotMachineData,
    (int) countCards,
    (int) countExtraCards,          // may be bought once the card is revealed
    (int) priceForCountExtraCards);  // ammo

MESSAGE(LevelSlotMachineData, (Map<String, int>) cardDropPercentByRarity);

MESSAGE(ArenaSlotMachineData,
    (int) arenaRank,
    (List<Ref<LevelSlotMachineData>>) levelSlotMachineData);

struct CardSlotMachineData : Record {
    RECORD(CardSlotMachineData,
        (int) countBattles,  // until the machine can be charged
        (int64_t) cardSlotMachineCoolDown,
        (Map<String, Ref<CardRaritySlotMachineData>>) cardRaritySlotMachineData,
        (List<Ref<ArenaSlotMachineData>>) arenaSlotMachineData)

    // The levels of the last listed arena that isn't below the player's, or else of the last arena.
    List<Ref<LevelSlotMachineData>> GetLevelSlotMachineData(int arenaRank) const;
};

// The card slot machine of the main menu, which gives a card after some battles.
MESSAGE(CardSlotMachineParams, (Ref<CardSlotMachineData>) cardSlotMachineData);

// Where the player stands with the machine. The machine's window changes it in place.
struct CardSlotMachineProfile : Record {
    RECORD(CardSlotMachineProfile,
        (int) currentCountBattles,
        (int64_t) cardSlotMachineEndTime,
        (int) cardSlotMachineLevel,
        (CardInfo::CardType) cardType,  // on offer now
        (bool) isChoiceCard,            // that card is revealed
        (int) stepsCardSlotMachine,     // cards taken so far, up to 2; the first two need no battles
        (Map<String, Ref<DeckDataList>>) cardExclude)

    void AddStepsCardSlotMachine(int count) { stepsCardSlotMachine = std::min(stepsCardSlotMachine + count, 2); }
};

}
