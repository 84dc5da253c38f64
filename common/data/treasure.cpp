#include "common/data/treasure.h"

namespace Kestrova::Common::Data {

int TreasureParams::GetDogTagsForTreasureBattles(int attempt) const {
    if (dogTagsForTreasureBattles.IsEmpty()) return -1;
    return dogTagsForTreasureBattles[std::max(0, std::min(attempt, dogTagsForTreasureBattles.Count() - 1))];
}

TreasureDeck::TreasureDeck(const TreasureDeckFixed& deck) : currentNation(deck.currentNation) {
    CardInfo::Nation nation;
    for (auto& [name, hand] : deck.cardsInHandByNation)
        if (TryParse(name, nation)) cardsInHandByNation.Add(nation, hand);
}

// A player who never had a deck starts with an empty one.
TreasureProfile::TreasureProfile(int treasureStage, String treasureId, Ref<TreasureDeckFixed> deck,
                                 Map<String, Ref<TreasureProgressData>> treasureProgress, int treasureBattles,
                                 int64_t resetTreasureBattlesTime, int treasureBattlesAttempt)
    : treasureStage(treasureStage), treasureId(treasureId),
      treasureDeck(deck ? New<TreasureDeck>(*deck) : New<TreasureDeck>()), treasureProgress(treasureProgress),
      treasureBattles(treasureBattles), resetTreasureBattlesTime(resetTreasureBattlesTime),
      treasureBattlesAttempt(treasureBattlesAttempt) {}

bool TreasureProfile::GetRewardTreasure() const {
    for (auto& [id, progress] : treasureProgress)
        if (progress->isReward) return true;
    return false;
}

List<CardInfo::CardType> TreasureProfile::GetCardsInHand() const {
    auto hand = treasureDeck->cardsInHandByNation.Get(treasureDeck->currentNation);
    return hand ? hand->cardsInHand : List<CardInfo::CardType>();
}

}
