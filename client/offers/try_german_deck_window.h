#pragma once
#include "client/ui/window_behaviour.h"
#include "common/data/card.h"
#include "common/data/offer.h"

namespace Engine {
class Image;
class Text;
}
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class CardVisualizer;
class ShopTimer;

// A German deck, for one battle. Afterwards it is offered with all its copies, until its time is over.
class TryGermanDeckWindow : public WindowBehaviour {
public:
    CLASS(TryGermanDeckWindow, WindowBehaviour)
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
        (Link<Text>) ammoText,
        (Link<Image>) blackBack)
    CALLS(OnButtonClickTryGermanDeck)

    Event<> EndOfferTimer;

    using WindowBehaviour::Show;
    void Show(std::function<void()> actionClose);
    void Hide() override;
    void Close() override;
    void SetEndOfferTryGermanDeck();  // its countdown goes on, or the offer ends
    void SetBlackBack(bool visible);  // not while a reward of the road flies here
    SceneObject* GetDialogPanel() const { return _mainBackObj; }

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
