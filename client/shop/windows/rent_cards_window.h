#pragma once
#include "client/ui/window_behaviour.h"
#include "common/data/card.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// Offers to lend a card for a while
class RentCardsWindow : public WindowBehaviour {
public:
    CLASS(RentCardsWindow, WindowBehaviour)
    NEEDS(
        (class CardDataListController*) _cardDataListController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (class ShopList*) _shopList)
    FIELDS(
        (Link<Image>) iconCard,
        (Link<Text>) nameCard,
        (Link<Text>) rarityCard,
        (Link<Text>) nationCard,
        (Link<Text>) descriptionCard,
        (Link<SceneObject>) rentForAds,   // the button's label, by what it costs
        (Link<SceneObject>) rentForGold,
        (Link<Text>) txtPriceBtn)
    CALLS(Rent)

    using WindowBehaviour::Show;
    void Show(CardInfo::CardType cardType, std::function<void()> onPlayClickToGetRent);

private:
    void Rent();

    std::function<void()> _onRent;
};

}
