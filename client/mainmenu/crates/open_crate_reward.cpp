#include "client/mainmenu/crates/open_crate_reward.h"
#include "base/log/log.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/mainmenu/crates/card_places.h"
#include "client/mainmenu/crates/crate_card_view.h"
#include "client/mainmenu/crates/crate_currency.h"
#include "client/ui/button_click_handler.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/motion/moves.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

constexpr float BelowCards = -158, WithoutCards = 158;  // where the currencies stand
constexpr float AboveCards = 33;  // what to do with them

void OpenCrateReward::OnWake() {
    collectNextButton->ButtonPressed.Add(this, &OpenCrateReward::OnCollectNextClick);
    collectAllButton->ButtonPressed.Add(this, &OpenCrateReward::OnCollectAllClick);
    continueButton->ButtonPressed.Add(this, &OpenCrateReward::OnContinueClick);
}

void OpenCrateReward::Init(Ref<LootFromChestData> lootData) {
    BuildUp();
    ResetRewards();
    ammo->Init(lootData->ammo);
    dogTags->Init(lootData->dogTags);
    influencePoints->Init(lootData->influencePoints);
    MakeCards(*lootData);
    UpdateButtons(ButtonType::None);
}

// A card that the tables don't know can't be shown.
void OpenCrateReward::MakeCards(const LootFromChestData& loot) {
    auto cards = loot.GetCards();
    cards.RemoveAll([this](auto& one) { return !_cardDataListController->GetCardByType(one->key); });
    auto places = CardPlaces(cards.Count(), spacingX, centralOffset);
    float top = 0, half = card->object->rectangle->Size().y / 2;
    for (auto& place : places) top = std::max(top, place.at.y + half * place.scale);
    turnCards->rectangle->anchoredPosition.y = top + AboveCards;
    for (auto& one : cards) {
        auto& place = places[_allCards.size()];
        auto* view = ObjectPool::Take(*card->object, pnlCards)->Get<CrateCardView>();
        view->object->SetActive(false);
        view->Init(one);
        view->SetPosition(place.at);
        view->SetStartScale(place.scale);
        view->Clicked.Add(this, &OpenCrateReward::OnCardClicked);
        _allCards.push_back(view);
        _countAlternativeCards += view->HasChoice();
    }
}

void OpenCrateReward::ResetRewards() {
    Log::Debug("[OpenCrateReward][ResetRewards]");
    StopAllRoutines();
    for (auto& view : _allCards) {
        view->Clicked.Clear();
        view->ClickedMainCard.Clear();
        view->ClickedAlternativeCard.Clear();
        ObjectPool::GiveBack(view->object);
    }
    _allCards.clear();
    _cardBefore = nullptr;
    _countAlternativeCards = _cardsInFlight = 0;
    for (auto& part : {dim->object, cardOpeningInfo.Get(), cardChooseInfo.Get()}) part->SetActive(false);
}

void OpenCrateReward::Show() {
    auto place = currencies->LocalPosition();
    currencies->SetLocalPosition({place.x, HasCards() ? BelowCards : WithoutCards, place.z});
    float delay = 0;
    for (auto& currency : {ammo, dogTags, influencePoints})
        DoAfterDelay(delay += 0.2f, [currency] { if (currency->object->IsActive()) currency->Show(); });
    if (!HasCards()) return UpdateButtons(ButtonType::Continue);
    _cardsInFlight = int(_allCards.size());
    for (size_t i = 0; i < _allCards.size(); ++i) Start(FlyIn(_allCards[i], (i + 1) * 0.07f));
}

Routine OpenCrateReward::FlyIn(Link<CrateCardView> view, float delay) {
    co_await Seconds(delay);
    auto* flying = view->object;
    auto place = flying->rectangle->anchoredPosition;
    flying->rectangle->anchoredPosition = {};
    flying->SetActive(true);
    view->SetInteractable(false);
    view->ShowOpeningAnimation();
    co_await Seconds(0.3f);
    MoveAnchored(flying, place, 0.7f, {.ease = Ease::InOutCubic, .onComplete = [this, view] { Land(*view); }});
}

// A card that can only be changed has nothing to hide.
void OpenCrateReward::Land(CrateCardView& view) {
    bool isLast = --_cardsInFlight == 0;
    if (view.HasChange() && !view.HasChoice()) return TurnInPlace(view);
    view.SetInteractable(true);
    if (isLast) CheckAllCollected();
}

void OpenCrateReward::UpdateButtons(ButtonType type) {
    collectAllButton->object->SetActive(type == ButtonType::CollectAll);
    continueButton->object->SetActive(type == ButtonType::Continue);
    collectNextButton->object->SetActive(type != ButtonType::None);
    tapHint->SetActive(type == ButtonType::HaseAlternativeAndHide);  // else a button says it
    turnCards->SetActive(type == ButtonType::CollectAll || type == ButtonType::HaseAlternativeAndHide);
}

bool OpenCrateReward::IsAllTurned() const {
    return std::ranges::all_of(_allCards, [](auto& view) { return view->isTurned; });
}

// Behind a card that lies before the others nothing changes.
void OpenCrateReward::CheckAllCollected() {
    if (_cardsInFlight > 0 || _cardBefore) return;
    UpdateButtons(_countAlternativeCards > 0 ? ButtonType::HaseAlternativeAndHide
                  : IsAllTurned()            ? ButtonType::Continue
                                             : ButtonType::CollectAll);
}

// After the last of several cards that turn
void OpenCrateReward::CheckSoon(float pause) {
    Stop(_check);
    _check = DoAfterDelay(pause, [this] { CheckAllCollected(); });
}

void OpenCrateReward::OnCardClicked(CrateCardView& view) {
    HideLarge();
    if (view.HasChoice()) ShowChoice(view);
    else if (view.IsNew()) ShowLarge(view);
    else TurnInPlace(view);
}

void OpenCrateReward::TurnInPlace(CrateCardView& view, float pause) {
    view.isTurned = true;
    if (IsAllTurned()) turnCards->SetActive(false);
    view.SetInteractable(false);
    view.Invert([=, this, &view] {
        view.ShowInfoMain();
        CheckSoon(pause);
    });
}

void OpenCrateReward::BringForward(CrateCardView& view, float size, std::function<void()> onArrived) {
    _cardBefore = &view;
    view.isTurned = true;
    view.SetInteractable(false);
    turnCards->SetActive(false);  // the words above the card stand there
    dim->object->SetActive(true);
    view.object->SetParent(zoom);
    view.Open(openCardOffset, size, onArrived);
}

// The next one may come forward meanwhile.
void OpenCrateReward::SendBack(CrateCardView& view, std::function<void()> onBack) {
    _cardBefore = nullptr;
    view.Return([=, this, &view] {
        view.object->SetParent(pnlCards);
        dim->object->SetActive(bool(_cardBefore));
        if (onBack) onBack();
        CheckSoon();
    });
}

void OpenCrateReward::ShowLarge(CrateCardView& view) {
    BringForward(view, 1.5f, [this, &view] { if (_cardBefore == &view) ShowCardInfo(view); });
    _largeEnd = DoAfterDelay(1, [this] { HideLarge(); });
}

void OpenCrateReward::ShowCardInfo(const CrateCardView& view) {
    auto rarity = _cardDataListController->GetCardByType(view.CardType())->cardRarity;
    auto look = _referencesContainers->cardRarityContainer->Item(rarity);
    auto card = _referencesContainers->cardContainer->GetCardContainerData(view.CardType());
    newCardTitle->SetActive(view.IsNew());
    cardNameText->text = card ? Strings::Get(card->cardName) : "";
    cardRarityText->text = Strings::Get("str_crate_card_type", Strings::Get(look->title));
    cardNameText->color = cardRarityText->color = look->colorText;
    cardCountText->text = "x" + std::to_string(view.Count());
    rareEffect->SetActive(rarity == CardInfo::CardRarity::Rare);
    epicEffect->SetActive(rarity == CardInfo::CardRarity::Epic);
    legendaryEffect->SetActive(rarity == CardInfo::CardRarity::Legendary);
    cardOpeningInfo->SetActive(true);
}

bool OpenCrateReward::HideLarge() {
    if (!_cardBefore || _cardBefore->HasChoice()) return false;
    Stop(_largeEnd);
    cardOpeningInfo->SetActive(false);
    SendBack(*_cardBefore, [view = _cardBefore] { view->ShowInfoMain(); });
    return true;
}

void OpenCrateReward::ShowChoice(CrateCardView& view) {
    BringForward(view, 1.3f);
    cardChooseInfo->SetActive(true);
    dim->catchesHits = true;
    view.ShowFillAnimationBothCards();
    view.ClickedMainCard.Add(this, &OpenCrateReward::ClickedMainCard);
    view.ClickedAlternativeCard.Add(this, &OpenCrateReward::ClickedAlternativeCard);
}

void OpenCrateReward::ClickedMainCard(CrateCardView& view) {
    view.ChooseMainCardEnd();
    EndChoice(view);
}

void OpenCrateReward::ClickedAlternativeCard(CrateCardView& view) {
    view.ChooseAlternativeCardEnd();
    EndChoice(view);
}

void OpenCrateReward::EndChoice(CrateCardView& view) {
    --_countAlternativeCards;
    cardChooseInfo->SetActive(false);
    dim->catchesHits = false;
    SendBack(view);
}

// The next card takes the place of a large one. After the last, a tap only sends it back. Whoever taps quickly still sees
// what it is.
void OpenCrateReward::OnCollectNextClick() {
    if (_cardsInFlight > 0) return;
    for (auto& view : _allCards)
        if (!view->isTurned) return OnCardClicked(*view);
    if (!HideLarge() && continueButton->object->IsActive()) OnContinueClick();
}

void OpenCrateReward::OnCollectAllClick() {
    HideLarge();
    for (auto& view : _allCards)
        if (!view->isTurned) TurnInPlace(*view, 0);
}

}
