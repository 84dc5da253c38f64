#pragma once
#include "common/data/card.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// Tells analytics at the start of a session what the player's deck lacks: money for upgrades that could be made, and
// levels that the bots of these battle points have already.
class DeckNeeds : public Object {
public:
    CLASS(DeckNeeds, Object)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class BotsConfParamsController*) _botsConfParamsController,
        (class CardDataListController*) _cardDataListController,
        (class CardRarityController*) _cardRarityController,
        (class ProfileController*) _profileController)

    void SendNeedAnalytics();

private:
    int MissingAmmo(CardInfo::CardType card, CardInfo::CardRarity rarity) const;
    bool IsBelowBots(CardInfo::CardType card, CardInfo::CardRarity rarity) const;
};

}
