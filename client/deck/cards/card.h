#pragma once
#include "client/deck/cards/attach_info.h"
#include "client/deck/cards/card_state.h"
#include "client/deck/cards/card_visualizer.h"
#include "common/data/card_data.h"

namespace Kestrova::Client {

class DeckCardReference;

// A card that can be tapped, in a grid of cards. It holds its look, and passes taps to its state.
class Card : public BaseBehaviour {
public:
    CLASS(Card, BaseBehaviour)
    NEEDS(
        (class CardToSquadController*) _cardToSquadController,
        (class ImprovementGeneralListController*) _improvementGeneralListController,
        (class ImprovementSquadListController*) _improvementSquadListController)
    FIELDS((Link<SceneObject>) cardContainer)  // holds the look and the buttons
    CALLS(OnClick)

    Event<Card&> OnClickCard;  // before the state acts

    void Init(DeckCardReference& reference, Ref<CardData> info, CardVisualizer& visualizer);
    void SetICardState(ICardState* state) { m_CardState = state; }
    void OnClick();

    // In use mode: it wobbles, and a tap replaces it.
    void SetCanChange(bool isCanChange);

    // Above the grids and back into its own, at its old place
    void AttachToUpContainer();
    void AttachToPrevious();

    // The commander who acts on this card, and what he takes off its price
    void SetGeneralEffect(CardInfo::CardType commander);
    int GetPriceModifier() const;

    // To be read only
    Link<DeckCardReference> deckCardReference;
    Ref<CardData> cardInfo;
    Link<CardVisualizer> cardVisualizer;
    CardInfo::CardType generalEffect = CardInfo::CardType::None;
    bool isCanChange = false;

private:
    ICardState* m_CardState = nullptr;
    AttachInfo m_AttachInfo;
};

}
