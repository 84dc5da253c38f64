#include "client/shop/card_crafting_window.h"
#include "base/values/or_empty.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/cards/card_looks.h"
#include "client/mainmenu/crates/card_places.h"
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

// Where the candidates lie. All of it grows with the cards, which are larger here.
constexpr CardRows CandidateRows = {.single = 0, .top = 30, .bottom = -220};
constexpr float SpacingX = 185, MiddleIsLower = 20, CardSize = 1.6f;

// Above them, the card that is made from one of them
constexpr float FrameHeight = 300, FrameSize = 0.8f, FrameTime = 0.5f;
constexpr float PanelFadeTime = 0.5f;

// Copies that are too many become ammo.
void CraftingCardView::Init(CardType cardType, int count) {
    BuildUp();
    this->cardType = cardType;
    auto card = _cardDataListController->GetCardByType(cardType);
    auto look = _referencesContainers->cardContainer->GetCardContainerData(cardType);
    int extra = _profileController->GetExtraCards(cardType, count);
    int64_t ammo = int64_t(extra) * _cardRarityController->cardRarity[card->cardRarity]->priceForOneExtraCard;
    countText->text = extra ? Strings::Get("str_deck_extra_ammo") + " +" + std::to_string(ammo)
                            : String("x" + std::to_string(count));
    nameText->text = look ? Strings::Get(look->cardName) : "";
    auto owned = _profileController->profileData->cards.Get(cardType, nullptr);
    newIcon->SetActive(!owned || owned->cardIsNew);
    _cardLooks->Show(*cardVisualizer, cardType);
    cardVisualizer->SetBackColor(_referencesContainers->cardRarityContainer->Item(card->cardRarity)->color);
    SetSelectedState(true);
}

void CraftingCardView::SetSelectedState(bool isSelected) {
    Fade(cardVisualizer->Get<GroupFader>(), isSelected ? 1 : 0.6f, 0.2f);
    Fade(&*cardVisualizer->cardBack, isSelected, 0.2f);
    ScaleTo(object, isSelected ? 1 : 0.8f, 0.2f);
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
    if (_currentState == CraftState::Choose) GoTo(CraftState::Choose, false);  // its animator begins anew with the window
    if (_currentState == CraftState::Craft && isOpened) InitCraftState();
}

void CardCraftingWindow::ShowOffer() {
    auto card = _profileController->profileData->cardCraftingProfile->offerCardType;
    if (!_cardDataListController->GetCardByType(card)) return Show();  // only a later version can show it
    _currentState = CraftState::Offer;  // or it would go on to craft
    Show();
    InitOfferState(card, 0);
}

void CardCraftingWindow::Hide() {
    Stop(_crafting);
    WindowBehaviour::Hide();
}

void CardCraftingWindow::GoTo(CraftState state, bool shouldFade) {
    _currentState = state;
    ShowPanel(state, shouldFade);
    PlayAnimators(frame, std::array{"Ghost", "Craft", "Choose", "Offer"}[int(state)]);
}

// While the card is crafted there is none.
void CardCraftingWindow::ShowPanel(CraftState state, bool shouldFade) {
    for (auto& [panel, itsState] : {std::pair{pnlPreparationState, CraftState::Preparation},
                                    {pnlChooseState, CraftState::Choose}, {pnlOfferState, CraftState::Offer}}) {
        bool isShown = itsState == state;
        Tween::StopAll(panel);
        panel->isInteractable = panel->catchesHits = isShown;
        Fade(panel.Get(), isShown, shouldFade ? PanelFadeTime : 0);
    }
}

void CardCraftingWindow::MoveFrame(float height, float size, float seconds, std::function<void()> then) {
    Tween::StopAll(frame->object);
    MoveAnchored(frame->object, {0, height}, seconds);
    ScaleTo(frame->object, size, seconds, {.onComplete = std::move(then)});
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
    float made = float(shards) / std::max(needed, 1) * cardPieces.Count();
    for (int row = 0; row < cardPieces.Count(); ++row) cardPieces[row]->fill = made - row;
    SetReady(*btnCraft, HasEnoughShards());
    btnCraft->Get<Animator>()->Sample("Pulse", 0);
    if (HasEnoughShards()) btnCraft->Get<Animator>()->Play("Pulse");
    MoveFrame(0, 1, 0);
    GoTo(CraftState::Preparation, false);
}

void CardCraftingWindow::OnBtnCraft() {
    if (!HasEnoughShards()) return _lineTextInfoStack->Tell("str_card_crafting_info_collect_more");
    _server->Ask("profile", "getCardCraftingCardsForChoose", New<EmptyArgs>(),
                 {Answer(_profile->OnSetCardCraftingCardsForChoose, this, &CardCraftingWindow::OnSetCardsForChoose)});
}

void CardCraftingWindow::OnSetCardsForChoose(Ref<SetCardCraftingCardsForChooseArgs> args) {
    auto cards = OrEmpty(args->cardsForChoose);
    cards.RemoveAll([this](auto card) { return !_cardDataListController->GetCardByType(card); });  // of a later version
    if (cards.IsEmpty()) return _notificationWnd->Show("craft_fail", false, false);
    btnCraft->Get<Animator>()->Sample("Pulse", 0);
    _chosenCardType = CardType::None;
    SetReady(*btnChoose, false);
    int count = std::min(cards.Count(), cardViews.Count());
    auto places = CardPlaces(count, SpacingX, {0, -MiddleIsLower}, CandidateRows);
    for (int i = 0; i < cardViews.Count(); ++i) {
        cardViews[i]->object->SetActive(i < count);
        if (i >= count) continue;
        cardViews[i]->Init(cards[i], CardsToChoose);
        cardViews[i]->object->rectangle->anchoredPosition = places[i].at * CardSize;
    }
    InitCraftState();
}

void CardCraftingWindow::InitCraftState() {
    MoveFrame(0, 1, 0);
    GoTo(CraftState::Craft);
    _crafting = DoAfterDelay(craftTime, [this] {
        MoveFrame(FrameHeight, FrameSize, FrameTime);
        InitChooseState();
    });
}

void CardCraftingWindow::InitChooseState() {
    GoTo(CraftState::Choose);
    for (auto& view : cardViews)
        if (view->object->IsActiveSelf()) view->ShowOpeningAnimation();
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
    InitOfferState(args->offerCardType, FrameTime);
}

void CardCraftingWindow::OnChooseCardCraftingTypeUnsuccess() {
    _notificationWnd->Show("craft_fail", false, false);
    MoveFrame(0, 1, FrameTime);
    GoTo(CraftState::Preparation);
}

// What the offer holds is told once its card has come back to the middle.
void CardCraftingWindow::InitOfferState(CardType card, float frameTime) {
    auto& offer = *_cardCraftingParamsList->cardCraftingParams->cardCraftingData;
    auto look = _referencesContainers->cardContainer->GetCardContainerData(card);
    txtCardName->text = look ? Strings::Get(look->cardName) : "";
    txtCardCount->text = "x" + std::to_string(offer.offerCardsCount);
    txtAmmoCount->text = "x" + std::to_string(offer.offerAmmoCount);
    if (look) _cardLooks->Show(*cardVisualizer, card);
    for (auto& view : cardViews) view->object->SetActive(false);
    GoTo(CraftState::Offer);
    ShowPanel(CraftState::Craft, frameTime > 0);
    MoveFrame(0, 1, frameTime, [this] { ShowPanel(CraftState::Offer, true); });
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
