#pragma once
#include "client/deck/cards/card_visualizer.h"
#include "client/ui/window_behaviour.h"
#include "common/data/card.h"

namespace Engine { class ScrollView; }

namespace Kestrova::Client {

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

// A card that can be given away
class ExchangeCard : public Component {
public:
    CLASS(ExchangeCard, Component)
    FIELDS((Link<CardVisualizer>) tile)
    CALLS(Choose)

    CardInfo::CardType cardType = CardInfo::CardType::None;
    Event<CardInfo::CardType> OnChoose;

private:
    void Choose() { OnChoose(cardType); }
};

// Turns copies of a card into power cards of its rarity.
class PowercardsExchangeWindow : public WindowBehaviour {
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
        (Link<ScrollView>) deck,
        (Link<ExchangeCard>) card,  // the model of all others
        (Color, 1, 1, 1) clrAllowExchange,
        (Color, 1, 0, 0) clrDenyExchange)
    CALLS(AddToExchange, SubFromExchange, Reset, Exchange)

    void ShowWnd() override;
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

    CardInfo::CardRarity _selectedCardRarity = CardInfo::CardRarity::Common;
    CardInfo::CardType _selectedCardType = CardInfo::CardType::None;
    int _powercardsToGetCount = 1;
    RoutineHandle _counting = 0;
    std::vector<ExchangeCard*> _cards;
};

}
