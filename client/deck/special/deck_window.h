#pragma once
#include "client/deck/cards/card_container_size_reference.h"
#include "client/deck/cards/deck_editor.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

class DeckPool;
class GeneralPassiveEffect;
class ICardFactory;
class PanelComander;
struct ISorting;

// The editor of a deck that only one mode plays with: a raid, the treasure hunt, clan battles. The player puts it
// together as on the decks screen; a subclass says from which cards, and where it is kept.
class DeckWindow : public WindowBehaviour, public IDeckScreen {
public:
    CLASS(DeckWindow, WindowBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class CardDataListController*) _cardDataListController,
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class CardInfoWindow>) _cardInfoWindow)
    FIELDS(
        (Link<DeckPool>) deckPool,
        (Link<CardContainerSizeReference>) cardContainerRef,
        (Link<DeckCardReference>) deckCardRef,
        (Link<DeckEditor>) deckEditor,
        (Link<GeneralPassiveEffect>) generalPassiveEffect,
        (Link<PanelComander>) panelComander)

    using Cards = List<CardInfo::CardType>;

    using WindowBehaviour::Show;
    // Edits the hand itself. The others are the cards that may go into it, and those that the player lacks.
    void Show(Cards cardsTypeInStore, Cards cardsInHand, Cards cardInNotFound = {}, Cards cardInUnlocksAt = {});
    void Hide() override;

    void OnEnabled() override;

protected:
    // After each change: what went in, and what it replaced. Neither, when the hand had to be corrected.
    virtual void SaveNewDeck(Cards cardsInHand, CardType newCardInDeck, CardType oldCardInDeck) = 0;
    virtual void SetPanelCommander(CardType cardComander);

private:
    Map<CardType, Card*> GenerateCardDictionary(Cards cards, const ISorting& order, ICardFactory& look);
    void FollowLentCard();  // which came or was taken back
    void TakeBackCards();
    Cards ShownDeck() const override { return _cardsTypeInHand; }
    Card* Found(CardType cardType) const override { return _cardInStore.Get(cardType); }
    bool HasRoomFor(const Card& card) const override;
    void OnPutCard(CardType newCard, CardType oldCard) override;
    void CheckEmptyHand();
    void CheckHandSize();
    void SetDeck(bool withAnim);

    void OnShowCardInfoEvent(CardType cardType, Ref<struct ICardInfoWindowBtn> buttons);

    Cards _cardsTypeInHand;
    Map<CardType, Card*> _cardInStore, _cardInNotFound;  // those of the hand among the former
};

}
