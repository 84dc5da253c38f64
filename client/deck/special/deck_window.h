#pragma once
#include "client/deck/cards/card_container_size_reference.h"
#include "client/ui/window_behaviour.h"
#include "common/data/card.h"

namespace Kestrova::Client {

class Card;
class CardCanChoose;
class DeckCardReference;
class DeckPool;
class GeneralPassiveEffect;
class ICardFactory;
class PanelComander;
struct ICardInfoWindowBtn;
struct ISorting;

// The editor of a deck that only one mode plays with: a raid, the treasure hunt, clan battles. The player puts it
// together as on the decks screen; a subclass says from which cards, and where it is kept.
class DeckWindow : public WindowBehaviour {
public:
    CLASS(DeckWindow, WindowBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class CardDataListController*) _cardDataListController,
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class CardInfoWindow>) _cardInfoWindow,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack)
    FIELDS(
        (Link<DeckPool>) deckPool,
        (Link<CardContainerSizeReference>) cardContainerRef,
        (Link<DeckCardReference>) deckCardRef,
        (Link<GeneralPassiveEffect>) generalPassiveEffect,
        (Link<PanelComander>) panelComander)
    CALLS(OnDragCardEnd)

    using Cards = List<CardInfo::CardType>;

    using WindowBehaviour::Show;
    // Edits the hand itself. The others are the cards that may go into it, and those that the player lacks.
    void Show(Cards cardsTypeInStore, Cards cardsInHand, Cards cardInNotFound = {}, Cards cardInUnlocksAt = {});
    void Hide() override;
    void OnDragCardEnd();

    void OnEnabled() override;

protected:
    using CardType = CardInfo::CardType;

    // After each change: what went in, and what it replaced. Neither, when the hand had to be corrected.
    virtual void SaveNewDeck(Cards cardsInHand, CardType newCardInDeck, CardType oldCardInDeck) = 0;
    virtual void SetPanelCommander(CardType cardComander);

    void UnChooseCardBase();
    void TakeBackCards();

private:
    Map<CardType, Card*> GenerateCardDictionary(Cards cards, const ISorting& order, ICardFactory& look);
    Card* Found(CardType cardType) const { return _cardInStore.Get(cardType); }
    CardType CommanderOf(const Cards& hand) const;
    bool HasRoomFor(const Card& card) const;
    void CheckEmptyHand();
    void CheckHandSize();
    void SetDeck(bool withAnim);

    void OnEventClickCard(CardCanChoose& card);
    void OnShowCardInfoEvent(CardType cardType, Ref<ICardInfoWindowBtn> buttons);
    void OnUseCard(CardType cardType);
    void OnChangeImmediately(CardType cardType);
    void OnDragCardPreStart(Card& card);
    void OnChangeDeckClick(CardType cardType, bool isGeneral);
    void OnChangeDeck(CardType cardType, bool isGeneral);

    Cards _cardsTypeInHand;
    Map<CardType, Card*> _cardInStore, _cardInNotFound;  // those of the hand among the former
    Link<CardCanChoose> _chooseCard;
};

}
