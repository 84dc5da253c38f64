#pragma once
#include "base/values/event.h"
#include "client/ui/window_behaviour.h"
#include "common/data/card.h"

namespace Engine { class Text; }
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class CardVisualizer;

// A card that the player may ask for
class CardChooseRequest : public Component {
public:
    CLASS(CardChooseRequest, Component)
    FIELDS((Link<CardVisualizer>) cardVisualizer)
    CALLS(Choose)

    CardInfo::CardType _cardType = CardInfo::CardType::None;
    Event<CardInfo::CardType> OnClickOnCard;

private:
    void Choose() { OnClickOnCard(_cardType); }
};

// The player chooses the card that he wants from his clan. Whoever opens it hears of it, and closes it.
class ClanChooseRequestCard : public WindowBehaviour {
public:
    CLASS(ClanChooseRequestCard, WindowBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class CardDataListController*) _cardDataListController,
        (class CardDonations*) _donations,
        (class CardLooks*) _cardLooks,
        (Time*) _time)
    FIELDS(
        (Link<CardChooseRequest>) cardChooseRequest,  // the model of all others
        (Link<Text>) requestCapacity,
        (Link<Text>) countCards)

    Event<CardInfo::CardType> OnClickOnCard;  // forgets its listeners when the window hides

    void MakeAhead();  // the cards, before anybody opens it
    void ShowWnd() override;
    void Hide() override;
    void OnEnabled() override;
    void ClickOnCard(CardInfo::CardType cardType) { OnClickOnCard(cardType); }
    bool IsAllowRequest(CardInfo::CardType cardType) const;

private:
    void ShowCards();
    void ShowTitle(const Map<CardInfo::CardRarity, int>& counts);
    bool HasAll(CardInfo::CardType cardType) const;

    std::vector<CardChooseRequest*> _cardsChooseRequest;
};

}
