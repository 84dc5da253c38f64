#pragma once
#include "client/deck/cards/deck_editor.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

class CardVisualizer;
class DeckPool;

// The tab of a rarity
class PowercardTypeData : public Component {
public:
    CLASS(PowercardTypeData, Component)
    FIELDS((CardInfo::CardRarity) cardRarity, (Link<Text>) txtCount, (Link<SceneObject>) chosen)
    CALLS(Choose)

    Event<CardInfo::CardRarity> OnChoose;

private:
    void Choose() { OnChoose(cardRarity); }
};

// Turns copies of a card into power cards of its rarity. The player chooses and uses it as on the decks screen.
class PowercardsExchangeWindow : public WindowBehaviour, public IDeckScreen {
public:
    CLASS(PowercardsExchangeWindow, WindowBehaviour)
    NEEDS(
        (class CardDataListController*) _cardDataListController,
        (class CardLooks*) _cardLooks,
        (class PowercardsExchangeParams*) _powercardsExchangeParams,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack)
    FIELDS(
        (List<Link<PowercardTypeData>>) powercardTypes,
        (Link<CardVisualizer>) cardToExchangeVisualizer,
        (Link<SceneObject>) hint,  // in its place, until one is chosen
        (Link<Image>) imgPowercard,
        (Link<Text>) txtSelectedPowercardCount,
        (Link<Text>) txtControlCount,
        (Link<Text>) txtCardsToExchangeCount,
        (Link<Text>) txtCardsToGetCount,
        (Link<Text>) txtDogtagsCost,
        (Link<Button>) btnExchange,
        (Link<Text>) txtDeckHeader,
        (Link<DeckPool>) deckPool,
        (Link<CardContainerSizeReference>) cardContainerRef,
        (Link<DeckCardReference>) deckCardRef,
        (Link<DeckEditor>) deckEditor,
        (Color, 1, 1, 1) clrAllowExchange,
        (Color, 1, 0, 0) clrDenyExchange)
    CALLS(AddToExchange, SubFromExchange, Reset, Exchange)

    void ShowWnd() override;
    void Hide() override;
    void SelectRarity(CardInfo::CardRarity rarity);
    void SelectCardType(CardInfo::CardType cardType);
    void AddToExchange();
    void SubFromExchange();
    void Reset() { SelectCardType(CardInfo::CardType::None); }
    void Exchange();

    void OnWake() override;
    void OnEnabled() override;

private:
    void ShowRarity();
    void ShowDeck();  // and the card that he has chosen, as long as he has it
    void ShowSelectedCard();
    void UpdateCounters();
    void UpdatePowercardsCount();
    Routine CountUp(int from);

    // He makes no deck here: what he uses takes the place of the card before.
    List<CardType> ShownDeck() const override { return {}; }
    Card* Found(CardType cardType) const override { return _cardInStore.Get(cardType); }
    bool HasRoomFor(const Card&) const override { return true; }
    UpgradeStateCard CanUpgrade(CardType) const override { return UpgradeStateCard::noInfoNoUpgrade; }
    void OnPutCard(CardType newCard, CardType) override { SelectCardType(newCard); }

    CardInfo::CardRarity _selectedCardRarity = CardInfo::CardRarity::Common;
    CardInfo::CardType _selectedCardType = CardInfo::CardType::None;
    int _powercardsToGetCount = 1;
    RoutineHandle _counting = 0;
    Map<CardType, Card*> _cardInStore;  // those of the rarity
};

}
