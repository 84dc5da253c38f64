#pragma once
#include "common/data/card.h"

namespace Kestrova::Common::Data {

MESSAGE(TreasureCardsInHand, (List<CardInfo::CardType>) cardsInHand);
MESSAGE(TreasureDeckFixed,
    (CardInfo::Nation) currentNation,
    (Map<String, Ref<TreasureCardsInHand>>) cardsInHandByNation);  // by the nation's name
MESSAGE(TreasureData, (List<int>) treasureStagesAmmo);  // to be collected, by stage
struct TreasureParams : Record {
    RECORD(TreasureParams,
        (Map<String, Ref<TreasureData>>) treasures,
        (List<String>) queueOfTreasure,  // ids in the order of play
        (int) maxTreasureBattles,
        (int64_t) timeResetTreasureBattles,
        (int) minCardsForTreasure,
        (Map<String, int>) ammoPerSquad,  // for a destroyed squad, by its type
        (int) timeBattleSeconds,
        (List<int>) dogTagsForTreasureBattles)  // price of each further battle

    // Attempts from 0; past the list the last price stays. -1: not for sale
    int GetDogTagsForTreasureBattles(int attempt) const;
};
MESSAGE(TreasureProgressData,
    (bool) isReward,  // waits to be taken
    (bool) isDone,
    (int) currentAmmo);

// The treasure deck as the client keeps it.
struct TreasureDeck : Shared {
    TreasureDeck() = default;
    explicit TreasureDeck(const TreasureDeckFixed& deck);  // without the hands of nations that it doesn't know

    CardInfo::Nation currentNation = CardInfo::Nation::None;
    Map<CardInfo::Nation, Ref<TreasureCardsInHand>> cardsInHandByNation;
};

// Where the player stands with the treasure hunts.
struct TreasureProfile : Shared {
    TreasureProfile(int treasureStage, String treasureId, Ref<TreasureDeckFixed> deck,
                    Map<String, Ref<TreasureProgressData>> treasureProgress, int treasureBattles,
                    int64_t resetTreasureBattlesTime, int treasureBattlesAttempt);

    bool GetRewardTreasure() const;                      // some reward waits
    List<CardInfo::CardType> GetCardsInHand() const;     // the deck's own list, or a new one

    int treasureStage;  // how often the player has been through all treasures
    String treasureId;
    Ref<TreasureDeck> treasureDeck;
    Map<String, Ref<TreasureProgressData>> treasureProgress;
    int treasureBattles;  // free battles left
    int64_t resetTreasureBattlesTime;
    int treasureBattlesAttempt;  // battles bought
};

}
