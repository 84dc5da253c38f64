#pragma once
#include "client/offers/offer_window.h"
#include "common/data/card.h"
#include "common/data/offer.h"

namespace Engine { class Text; }
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class CardVisualizer;
class ShopTimer;

// A German deck, for one battle. Afterwards it is offered with all its copies, until its time is over.
class TryGermanDeckWindow : public OfferWindow {
public:
    CLASS(TryGermanDeckWindow, OfferWindow)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class CardDataListController*) _cardDataListController,
        (class CardLooks*) _cardLooks,
        (class ClientRpcController*) _clientRpcController,
        (class ProfileController*) _profileController,
        (Time*) _time,
        (class TryGermanDeckParamsList*) _tryGermanDeckParamsList,
        (Reference<class MenuBattles>) _menuBattles)
    FIELDS(
        (Link<CardVisualizer>) commander,
        (List<Link<CardVisualizer>>) cards,
        (Link<SceneObject>) tryGermanDeckButton,
        (Link<SceneObject>) whereToBuy,  // afterwards, in its place
        (Link<ShopTimer>) timerEndOffer,
        (Link<Text>) ammoText)
    CALLS(OnButtonClickTryGermanDeck)

    Event<> EndOfferTimer;

    using WindowBehaviour::Show;
    void Show(std::function<void()> actionClose);
    void Hide() override;
    void Close() override;
    void SetEndOfferTryGermanDeck();  // its countdown goes on, or the offer ends

    void OnEnabled() override;

private:
    using State = TryGermanDeckInfo::TryGermanDeckState;
    State& TheState() const;
    bool IsBefore() const { return TheState() == State::ShowDontPlay || TheState() == State::DontPlay; }
    void ShowDeck();
    void ShowCard(CardVisualizer& view, CardInfo::CardType cardType, int level, int count);
    void OnButtonClickTryGermanDeck();
    void EndOfferTryGermanDeckEnd();

    std::function<void()> _actionClose;
};

}
