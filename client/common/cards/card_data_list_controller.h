#pragma once
#include "common/data/card_data.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Common::Data { struct FavoriteCardInfo; }

namespace Kestrova::Client {

// The table of all cards, where the client looks up what a card is.
class CardDataListController : public Object {
public:
    CLASS(CardDataListController, Object)
    NEEDS(
        (class CardToSquadController*) cardToSquad,
        (class ImprovementSquadListController*) squads,
        (class ImprovementGeneralListController*) generals)

    void SetCardData(List<Ref<CardData>> cards);
    Ref<CardData> GetCardByType(CardInfo::CardType cardType) const;  // none for an unknown card

    bool HasCommander(List<CardInfo::CardType> cards) const;
    int GetMaxCardCount() const;  // cards that a player can get
    // The card played most. Of several the rarest, and of those any.
    CardInfo::CardType GetFavoriteCardInfo(List<Ref<FavoriteCardInfo>> favoriteCard) const;
    // What the deck's cards cost on average with its commander's help. The commander itself doesn't count.
    float GetCostAverageCostCurrentDeck(List<CardInfo::CardType> cards) const;

    List<Ref<CardData>> cardData;
};

}
