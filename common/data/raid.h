#pragma once
#include "common/data/card.h"
#include "common/data/squad.h"

namespace Kestrova::Common::Data {

MESSAGE(RaidCardsInHand, (List<CardInfo::CardType>) cardsInHand);
MESSAGE(RaidDeckFixed,
    (CardInfo::Nation) currentNation,
    (Map<String, Ref<RaidCardsInHand>>) cardsInHandByNation);  // by the nation's name

// What a raid allows in the deck.
MESSAGE(RaidDifferences,
    (int) minPrice,
    (int) maxPrice,
    (bool) isTacticalAllowed,
    (List<CardInfo::CardRarity>) cardsRarity,
    (List<SquadInfo::UnitType>) unitTypes,  // allowed
    (List<CardInfo::CardType>) cardTypes);  // not allowed
MESSAGE(RaidStageReward, (Map<String, int>) cardTypeReward);  // by rarity
MESSAGE(RaidData,
    (int) finalRewardChestLevel,
    (List<Ref<RaidStageReward>>) raidStagesReward,  // by stage
    (Ref<RaidDifferences>) raidDifferences);
struct RaidParams : Record {
    RECORD(RaidParams,
        (Map<String, Ref<RaidData>>) raids,
        (List<String>) queueOfRaids,  // ids in the order of play
        (int) maxRaidBattles,
        (int64_t) timeResetRaidBattles,
        (int) minCardsForRaid,
        (List<int>) dogTagsForRaidsBattles)  // price of each further battle

    // Attempts from 0; past the list the last price stays. -1: not for sale
    int GetDogTagsForRaidsBattles(int attempt) const;
};

// A raid deck as the client keeps it.
struct RaidDeck : Shared {
    RaidDeck() = default;
    explicit RaidDeck(const RaidDeckFixed& deck);  // without the hands of nations that it doesn't know

    CardInfo::Nation currentNation = CardInfo::Nation::None;
    Map<CardInfo::Nation, Ref<RaidCardsInHand>> cardsInHandByNation;
};

// Where the player stands with the raids.
struct RaidProfile : Shared {
    RaidProfile(String raidId, int raidStage, Map<String, Ref<RaidDeckFixed>> decks, int collectedStageRaidReward,
                Map<String, bool> raidsDone, int raidsBattles, int64_t resetRaidsBattles, int raidsBattlesAttempt);

    String GetRewardRaid() const;  // the first raid whose final reward waits, or ""
    bool isAllRaidsCompleted() const;

    String raidId;
    int raidStage;  // stages won
    Map<String, Ref<RaidDeck>> raidDeck;
    int collectedStageRaidReward;
    Map<String, bool> raidsDone;  // true while the final reward waits, false once it is taken
    int raidsBattles;             // free battles left
    int64_t resetRaidsBattles;
    int raidsBattlesAttempt;      // battles bought
};

}
