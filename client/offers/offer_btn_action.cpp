#include "client/offers/offer_btn_action.h"
#include "client/common/offers/offer_lists.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/battlepass/battle_pass_window.h"
#include "client/offers/offer_common_window.h"
#include "client/shop/card_crafting_window.h"
#include "common/content/references_containers.h"
#include "common/data/crafting.h"
#include "common/strings.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

using CommonState = OfferCommonInfo::OfferCommonState;

void OfferBtnAction::UpdateClk(std::function<void()> action) {
    if (!showBtn) return;
    showBtn->Init();
    showBtn->ButtonPressed.Clear();
    if (action) showBtn->ButtonPressed.Add(std::move(action));
}

void BattlePassBtnAction::UpdateClk(std::function<void()>) {
    OfferBtnAction::UpdateClk([this] { _battlePassWindow->Show(); });
}

void CommonOfferBtnAction::Check() {
    BuildUp();  // it may still be hidden
    auto offer = _profileController->profileData->offerCommonProfile->allStates.Get(NameOf(offerType), nullptr);
    bool isShown = offer && (offer->currentState == CommonState::Show || offer->currentState == CommonState::ShowSmall);
    bool isSold = _offerCommonParamsList->GetData(NameOf(offerType)) != nullptr;
    SetActive(isShown && isSold && _time->Until(offer->endOfferTime) > TimeSpan());
    if (!object->IsActiveSelf()) return;
    Init();
    timer->StartTimer(offer->endOfferTime);
    UpdateClk([this] { Open(); });
}

void CommonOfferBtnAction::Init() {
    auto offer = _offerCommonParamsList->GetData(NameOf(offerType));
    auto text = "str_offer_common_" + offer->battlePointsId;
    title->text = Strings::Get(text + (offerType == OfferCommonInfo::OfferType::LegendCraftPack ? "_title" : "_title_2"));
    priceOffText->text = Strings::Get(text + "_percent_off");
    auto contents = _offerCommonWindow->ContentsOf(offerType);
    Describe(contents);
    lot->Init(contents);
}

void CommonOfferBtnAction::Open() { _offerCommonWindow->Show(offerType, nullptr, nullptr); }

void CraftingOfferBtnAction::Open() { _cardCraftingWindow->ShowOffer(); }

void CraftingOfferBtnAction::Describe(OfferContents& contents) const {
    auto card = _profileController->profileData->cardCraftingProfile->offerCardType;
    auto& cards = *_referencesContainers->cardContainer;
    auto look = cards.GetCardContainerData(card);
    contents.name = look ? Strings::Get(look->cardName) : "";
    contents.picture = cards.GetCardBack(card);
    contents.cards.Set("Legendary", _cardCraftingParamsList->cardCraftingParams->cardCraftingData->offerCardsCount);
}

}
