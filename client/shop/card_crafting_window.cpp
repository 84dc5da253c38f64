#include "client/shop/card_crafting_window.h"
#include "base/values/or_empty.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/cards/card_looks.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/crafting.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/content/references_containers.h"
#include "common/data/common_offers.h"
#include "common/strings.h"
#include "engine/motion/moves.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

constexpr char OfferName[] = "LegendCraftPack";
constexpr int CardsToChoose = 3;  // copies that a choice speaks of

// Copies that are too many become ammo.
void CraftingCardView::Init(CardType cardType, int count) {
    BuildUp();
    this->cardType = cardType;
    auto card = _cardDataListController->GetCardByType(cardType);
    auto look = _referencesContainers->cardContainer->GetCardContainerData(cardType);
    int extra = _profileController->GetExtraCards(cardType, count);
    int ammo = extra * _cardRarityController->cardRarity[card->cardRarity]->priceForOneExtraCard;
    countText->text = extra ? Strings::Get("str_deck_extra_ammo") + " +" + std::to_string(ammo)
                            : String("x" + std::to_string(count));
    nameText->text = look ? Strings::Get(look->cardName) : "";
    auto owned = _profileController->profileData->cards.Get(cardType, nullptr);
    newIcon->SetActive(!owned || owned->cardIsNew);
    _cardLooks->Show(*cardVisualizer, cardType);
    SetSelectedState(true);
}

void CraftingCardView::SetSelectedState(bool isSelected) {
    Fade(Get<GroupFader>(), isSelected ? 1 : 0.6f, 0.2f);
    ScaleTo(object, isSelected ? 1 : 0.85f, 0.2f);
}

void CardCraftingWindow::OnWake() {
    WindowBehaviour::OnWake();
    for (auto& view : cardViews) view->Clicked.Add(this, &CardCraftingWindow::OnCardViewClick);
}

void CardCraftingWindow::OnEnabled() {
    Hear(_profile->OnSetRestoreMainMenuData, &CardCraftingWindow::OnRestoreMainMenuData);
    Hear(_profile->OnBuyOfferCommonSuccessfully, [this](auto) {
        if (isShowing && _currentState == CraftState::Offer) Hide();
    });
}

void CardCraftingWindow::ShowWnd() {
    bool isOpened = !isShowing;  // else only the profile is a new one
    WindowBehaviour::ShowWnd();
    _profileController->profileData->cardCraftingProfile->isNeedShowWindow = false;
    // Without the shards, a choice whose answer was lost has brought its card.
    bool hasChosen = _currentState == CraftState::Choose && !HasEnoughShards();
    bool hasSeenOffer = _currentState == CraftState::Offer && isOpened;
    if (_currentState == CraftState::Preparation || hasChosen || hasSeenOffer) InitPreparationState();
    if (_currentState == CraftState::Choose) GoTo(CraftState::Choose);  // its animator begins anew with the window
    if (_currentState == CraftState::Craft && isOpened) InitCraftState();
}

void CardCraftingWindow::ShowOffer() {
    auto card = _profileController->profileData->cardCraftingProfile->offerCardType;
    if (!_cardDataListController->GetCardByType(card)) return Show();  // only a later version can show it
    _currentState = CraftState::Offer;  // or it would go on to craft
    Show();
    InitOfferState(card);
}

void CardCraftingWindow::Hide() {
    Stop(_crafting);
    WindowBehaviour::Hide();
}

void CardCraftingWindow::GoTo(CraftState state) {
    _currentState = state;
    pnlPreparationState->SetActive(state == CraftState::Preparation);
    pnlChooseState->SetActive(state == CraftState::Choose);
    pnlOfferState->SetActive(state == CraftState::Offer);
    PlayAnimators(animator, std::array{"Ghost", "Craft", "Choose", "Offer"}[int(state)]);
}

// Even a grey button can be pressed: it tells what is missing.
void CardCraftingWindow::SetReady(Image& button, bool isReady) {
    button.material = isReady ? nullptr : _referencesContainers->iconResourcesMenu->grayMaterial;
}

bool CardCraftingWindow::HasEnoughShards() const {
    return _profileController->profileData->cardCraftingProfile->shardsCount >=
           _cardCraftingParamsList->cardCraftingParams->cardCraftingData->requiredShardsCount;
}

void CardCraftingWindow::InitPreparationState() {
    int shards = _profileController->profileData->cardCraftingProfile->shardsCount;
    int needed = _cardCraftingParamsList->cardCraftingParams->cardCraftingData->requiredShardsCount;
    txtShardsCount->text = Format("{0}/{1}", shards, needed);
    fillShards->fill = std::min(float(shards) / std::max(needed, 1), 1.f);
    SetReady(*btnCraft, HasEnoughShards());
    GoTo(CraftState::Preparation);
}

void CardCraftingWindow::OnBtnCraft() {
    if (!HasEnoughShards())
        return _lineTextInfoStack->Tell("str_card_crafting_info_collect_more");
    _server->Ask("profile", "getCardCraftingCardsForChoose", New<EmptyArgs>(),
                 {Answer(_profile->OnSetCardCraftingCardsForChoose, this, &CardCraftingWindow::OnSetCardsForChoose)});
}

void CardCraftingWindow::OnSetCardsForChoose(Ref<SetCardCraftingCardsForChooseArgs> args) {
    auto cards = OrEmpty(args->cardsForChoose);
    cards.RemoveAll([this](auto card) { return !_cardDataListController->GetCardByType(card); });  // of a later version
    if (cards.IsEmpty()) return _notificationWnd->Show("craft_fail", false, false);
    _chosenCardType = CardType::None;
    SetReady(*btnChoose, false);
    for (int i = 0; i < cardViews.Count(); ++i) {
        cardViews[i]->object->SetActive(i < cards.Count());
        if (i < cards.Count()) cardViews[i]->Init(cards[i], CardsToChoose);
    }
    InitCraftState();
}

void CardCraftingWindow::InitCraftState() {
    GoTo(CraftState::Craft);
    _crafting = DoAfterDelay(craftTime, [this] { GoTo(CraftState::Choose); });
}

void CardCraftingWindow::OnCardViewClick(CraftingCardView& chosen) {
    _chosenCardType = chosen.cardType;
    SetReady(*btnChoose, true);
    for (auto& view : cardViews) view->SetSelectedState(view == &chosen);
}

void CardCraftingWindow::OnBtnChoose() {
    if (_chosenCardType == CardType::None)
        return _lineTextInfoStack->Tell("str_card_crafting_info_choose_one");
    _server->Ask("profile", "chooseCardCraftingCardType", New<ChooseCardCraftingCardTypeArgs>(_chosenCardType),
                 {Answer(_profile->OnChooseCardCraftingTypeSuccess, this,
                         &CardCraftingWindow::OnChooseCardCraftingTypeSuccess),
                  Answer(_profile->OnChooseCardCraftingTypeUnsuccess, this,
                         &CardCraftingWindow::OnChooseCardCraftingTypeUnsuccess)});
}

void CardCraftingWindow::OnChooseCardCraftingTypeSuccess(Ref<ChooseCardCraftingTypeSuccessArgs> args) {
    auto& offers = *_profileController->profileData->offerCommonProfile;
    offers.SetState(OfferName, OfferCommonInfo::OfferCommonState::ShowSmall);
    offers.SetEndTime(OfferName, args->endOfferTime);
    InitOfferState(args->offerCardType);
}

void CardCraftingWindow::OnChooseCardCraftingTypeUnsuccess() {
    _notificationWnd->Show("craft_fail", false, false);
    GoTo(CraftState::Preparation);
}

void CardCraftingWindow::InitOfferState(CardType card) {
    auto& offer = *_cardCraftingParamsList->cardCraftingParams->cardCraftingData;
    auto look = _referencesContainers->cardContainer->GetCardContainerData(card);
    txtCardName->text = look ? Strings::Get(look->cardName) : "";
    txtCardCount->text = "x" + std::to_string(offer.offerCardsCount);
    txtAmmoCount->text = "x" + std::to_string(offer.offerAmmoCount);
    if (look) _cardLooks->Show(*cardVisualizer, card);
    GoTo(CraftState::Offer);
}

void CardCraftingWindow::OnRestoreMainMenuData(Ref<SetRestoreMainMenuDataArgs> args) {
    auto offer = _profileController->profileData->offerCommonProfile->allStates.Get(OfferName, nullptr);
    bool isOver = offer && offer->endOfferTime <= args->newServerTime * 1000;
    if (isShowing && _currentState == CraftState::Offer && isOver) Hide();
}

void CardCraftingPanel::OnEnabled() {
    Hear(_profileController->OnUpdateProfile, &CardCraftingPanel::Check);
    Hear(_profileController->OnUpdateCardCraftingShards, &CardCraftingPanel::Check);
    Check();
}

void CardCraftingPanel::Check() {
    bool isAvailable = _profileController->profileData && _profileController->IsCardCraftingAvailable();
    panel->SetActive(isAvailable);
    if (!isAvailable) return;
    int shards = _profileController->profileData->cardCraftingProfile->shardsCount;
    int needed = _cardCraftingParamsList->cardCraftingParams->cardCraftingData->requiredShardsCount;
    txtShardsCount->text = Format("{0}/{1}", shards, needed);
    mark->SetActive(shards >= needed);
}

void CardCraftingPanel::Open() { _cardCraftingWindow->Show(); }

}
