#pragma once
#include "client/deck/cards/card_visualizer.h"
#include "common/data/card_data.h"

namespace Kestrova::Client {

// A card of the enemy's deck, at the price that his commander makes.
class EventCardVisualiser : public BaseBehaviour {
public:
    CLASS(EventCardVisualiser, BaseBehaviour)
    NEEDS(
        (class CardDataListController*) _cardDataListController,
        (class CardLooks*) _cardLooks,
        (class CardToSquadController*) _cardToSquad,
        (class ImprovementGeneralListController*) _generals,
        (class ImprovementSquadListController*) _squads)
    FIELDS((Link<CardVisualizer>) tile)  // on its own object, unless the file names another

    void Init(CardInfo::CardType cardType, int cardLevel, CardInfo::CardType generalCard);
    Ref<CardData> cardInfo;  // to be read only

    void OnBegin() override;

private:
    int PriceUnder(CardInfo::CardType generalCard, const CardData& card) const;
};

}
