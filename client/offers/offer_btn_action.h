#pragma once
#include "client/offers/offer_lot.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/menu_timers.h"
#include "common/data/offer.h"

namespace Kestrova::Client {

// An offer among the shop's special ones: a large button.
class OfferBtnAction : public BaseBehaviour {
public:
    CLASS(OfferBtnAction, BaseBehaviour)
    FIELDS((Link<ButtonClickHandler>) showBtn)

    virtual void SetActive(bool isActive) { object->SetActive(isActive); }
    virtual void UpdateClk(std::function<void()> action);  // in place of what a click did before

    void OnWake() override { BuildUp(); }
};

class BattlePassBtnAction : public OfferBtnAction {
public:
    CLASS(BattlePassBtnAction, OfferBtnAction)
    NEEDS((Reference<class BattlePassWindow>) _battlePassWindow)

    void UpdateClk(std::function<void()> action) override;  // it always leads to the battle pass
};

// A common offer that runs, with what it holds and how long it can be had
class CommonOfferBtnAction : public OfferBtnAction {
public:
    CLASS(CommonOfferBtnAction, OfferBtnAction)
    NEEDS(
        (class OfferCommonParamsList*) _offerCommonParamsList,
        (ProfileController*) _profileController,
        (Time*) _time,
        (Reference<class OfferCommonWindow>) _offerCommonWindow)
    FIELDS(
        (OfferCommonInfo::OfferType, OfferCommonInfo::OfferType::None) offerType,
        (Link<Text>) title,
        (Link<Text>) priceOffText,
        (Link<OfferLot>) lot,
        (Link<ShopTimer>) timer)

    void Check();  // there as long as the offer runs
    void Init();

protected:
    virtual void Open();
    virtual void Describe(OfferContents&) const {}
};

// The card that the player has crafted
class CraftingOfferBtnAction : public CommonOfferBtnAction {
public:
    CLASS(CraftingOfferBtnAction, CommonOfferBtnAction)
    NEEDS(
        (class CardCraftingParamsList*) _cardCraftingParamsList,
        (Reference<class CardCraftingWindow>) _cardCraftingWindow,
        (Reference<ReferencesContainers>) _referencesContainers)

protected:
    void Open() override;
    void Describe(OfferContents& contents) const override;
};

}
