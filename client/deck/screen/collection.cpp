// Which cards there are, and how they lie on the page.
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/card_info_window.h"
#include "client/deck/cards/card_can_choose.h"
#include "client/deck/cards/card_factory.h"
#include "client/deck/deck_pool.h"
#include "client/deck/general_passive_effect.h"
#include "client/deck/panel_comander.h"
#include "client/deck/screen/deck_btn.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/deck/screen/nation_group.h"
#include "client/deck/sorting.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/upgrades.h"
#include "common/content/references_containers.h"

namespace Kestrova::Client {

DeckController::DeckController() = default;
DeckController::~DeckController() = default;

DeckCardReference& DeckController::Hub() const { return *Page().deckCardReference; }
Ref<CardData> DeckController::DataOf(CardType cardType) const { return _cardDataListController->GetCardByType(cardType); }

void DeckController::OnEnabled() {
    Hear(_profile->OnUpdateProfileDataSuccess, [this](auto) { _clickUpgrade = false; });
    Hear(_profile->OnUpdateProfileDataUnsuccess, &DeckController::UpgradeIsRefused);
    Hear(_profile->OnShowUpgradeForDogTags, &DeckController::OnShowUpgradeForDogTags);
    Hear(_profileController->OnSendRentedCard, &DeckController::OnSendRentedCard);
    Hear(_profileController->OnRemoveRentedCard, &DeckController::OnRemoveRentedCard);
    Hear(_profileController->OnUpdateCardDeckRent, &DeckController::Rebuild);
    Hear(_profileController->OnChangePowerCard, [this](auto, auto) { FillAllCards(); });
    Hear(_profileController->OnExchangePowercardsSuccess, &DeckController::FillAllCards);
    Hear(_profileController->OnUpdateEmojiPack, &DeckController::OnUpdateEmojiPack);
    Hear(_profileController->OnChangeCardCount, &DeckController::OnChangeCardCount);
    Hear(Page().nationGroup->OnShowEmoji, &DeckController::ShowEmoji);
    Hear(Page().nationGroup->OnHideEmoji, &DeckController::OnHideEmoji);
    Hear(generalPassiveEffect->OnShown, [this] { DeckBtnEnable(true); });

    deckEditor->screen = this;
    Hear(Hub().OnUpgradeCard, &DeckController::OnUpgradeCard);
    Hear(Hub().OnEventClickCard, [this](auto& card) { SeeNewCard(card.cardType()); });
    Hear(Hub().OnShowCardInfoEvent, [this](auto type, auto buttons) { OnShowCardInfo(type, buttons, true); });
    if (_cardInStore.look) Rebuild();  // else it has yet to begin
    CheckUpgrades();
}

void DeckController::OnBegin() {
    if (!_profileController->profileData) return;
    _cardInStore.look = std::make_unique<CardFactoryStore>();
    _cardInAvailableSoon.look = std::make_unique<CardFactoryAvailableSoon>();
    _cardInNotFound.look = std::make_unique<CardFactoryNotFound>();
    _cardInUnlocksAt.look = std::make_unique<CardFactoryUnlocksAt>();
    Nation = _profileController->profileData->currentNation;
    SetNation(Nation, false, true);
    SetZonesActive(_pager->currentScreen == int(PanelScreenType::Deck));
    Start(MakeCards());
}

// On the way to the shop the decks pass by, so the cards are there before this screen opens. All at once would be felt.
Routine DeckController::MakeCards() {
    for (auto& card : CardsToFind()) {
        if (_isOpened) co_return;  // it has made them all
        Place(card);
        co_await NextFrame();
    }
    CreateCardsAndSetVisualParams();
}

void DeckController::PreOpen() {
    SetZonesActive(true);
    auto nation = _profileController->profileData->currentNation;
    if (nation != Nation) SetNation(nation, true, true);
    CreateCardsAndSetVisualParams();
    deckEditor->LetGo();
    TutorialPreviewCardGeneralInit();
    if (_cardInfoWindow->isShow) _cardInfoWindow->Hide();
    _animatorsStateController.SetVisualsActive(true);
    _particlesStateController.SetVisualsActive(true);
    OnPreOpen();
}

void DeckController::PreClose() {
    deckEditor->LetGo();
    if (_cardInfoWindow->isShow) _cardInfoWindow->Hide();
    OnPreClose();
}

void DeckController::PostClose() {
    _animatorsStateController.SetVisualsActive(false);
    _particlesStateController.SetVisualsActive(false);
    SetZonesActive(false);
    _isOpened = false;
}

void DeckController::SetZonesActive(bool isActive) {
    Page().cardDropCheckDrag->object->SetActive(isActive);
    Page().cardGeneralCheckDrag->object->SetActive(isActive);
}

List<Ref<CardData>> DeckController::CardsToFind() const {
    List<Ref<CardData>> cards;
    for (auto& look : _referencesContainers->cardContainer->cardContainerData)
        if (auto card = DataOf(look->cardType); card && card->rankPlayerToOpenCard >= 0) cards.Add(card);
    return cards;
}

void DeckController::CreateCardsAndSetVisualParams() {
    for (auto& card : CardsToFind()) {
        Place(card);
        if (Found(card->key)) CardFill(card->key);
    }
    if (std::exchange(_hasMoved, false)) {
        ChangeDeck(false);
        SetNotFoundCardNation();
    }
    UpdateCollectionCount();
    CheckRentCard();
}

DeckController::Shelf& DeckController::ShelfOf(const CardData& card) {
    if (_profileController->profileData->cards.Contains(card.key)) return _cardInStore;
    if (cardAvailableSoon.Contains(card.key)) return _cardInAvailableSoon;
    return _profileController->GetArenaNumber() < card.rankPlayerToOpenCard ? _cardInUnlocksAt : _cardInNotFound;
}

void DeckController::Place(const Ref<CardData>& card) {
    auto& shelf = ShelfOf(*card);
    auto* old = FindCard(card->key);
    if (old && old->cardInfo == card && shelf.cards.Contains(card->key)) return;
    for (auto* other : {&_cardInStore, &_cardInAvailableSoon, &_cardInNotFound, &_cardInUnlocksAt})
        other->cards.Remove(card->key);
    auto* one = old ? old : &Page().deckPool->GetCard(card, Hub());
    if (!old) {
        _animatorsStateController.AddItems(one->object->GetAllBelow<Animator>(true));
        _particlesStateController.AddItems(one->object->GetAllBelow<ParticleSystem>(true));
    }
    one->cardInfo = card;  // a login may bring new prices
    shelf.cards.Add(card->key, one);
    shelf.look->SetCard(*one);
    _hasMoved = true;
}

Card* DeckController::FindCard(CardType cardType) const {
    for (auto* shelf : {&_cardInStore, &_cardInAvailableSoon, &_cardInNotFound, &_cardInUnlocksAt})
        if (auto* card = shelf->cards.Get(cardType)) return card;
    return nullptr;
}

void DeckController::UpdateCollectionCount() {
    int found = _cardInStore.cards.Count(), all = found;
    for (auto* shelf : {&_cardInAvailableSoon, &_cardInNotFound, &_cardInUnlocksAt}) all += shelf->cards.Count();
    OnUpdateCollectionCount(found, all);
}

// Announced ones come first, then those to be found now, then those of later arenas.
void DeckController::SetNotFoundCardNation() {
    CardContainerSizeReference::Cards missing;
    for (auto* shelf : {&_cardInAvailableSoon, &_cardInNotFound, &_cardInUnlocksAt}) {
        List<CardType> types;
        for (auto& [type, card] : shelf->cards)
            if (card->cardInfo->nation == Nation) types.Add(type);
        if (shelf == &_cardInUnlocksAt) types = SortingByArena().UseSorting(types, *_cardDataListController);
        for (auto type : types) missing.push_back(shelf->cards[type]->object);
    }
    Page().AddCardsNotFoundSize(missing);
    Page().ResizeContent();
}

List<CardInfo::CardType> DeckController::ShownDeck() const {
    auto deck = _profileController->profileData->nationCurrentDeck[Nation];
    return GetCardsByNation(Nation)[deck];
}

void DeckController::ChangeDeck(bool withAnim) {
    deckEditor->LetGo();
    auto deck = ShownDeck();
    auto commander = deckEditor->Commander();
    Page().ReturnAllToPool();
    LayOutDeck(deck);
    LayOutCollection(deck);
    Page().ResizeContent();
    Page().panelComander->ShowGeneral(commander, Strings::Get("str_deck_need_add_general"));
    SetGeneralPassiveEffect(withAnim, false);

    List<CardType> others;
    for (auto type : deck)
        if (type != commander && Found(type)) others.Add(type);
    Hub().SetCardsInHand(others, commander);
    Page().cardGeneralCheckDrag->cardType = commander;
    OnChangeDeckEvent();
}

void DeckController::LayOutDeck(const List<CardType>& deck) {
    for (auto type : deck) {
        auto* card = Found(type);
        if (!card) continue;
        CardCanChoose::Put<CardStateInDeck>(*card);
        if (card->cardInfo->isCommander) {
            Page().cardsComander->AddCardObject(card->object);
            card->cardVisualizer->SetBigSize();
        } else if (auto from = Hub().PosBeginUsedCard; from && type == _typeUsedCard) {
            Page().cardsInHandSize->AddCardObject(card->object, *from, true);
        } else Page().cardsInHandSize->AddCardObject(card->object);
    }
    _typeUsedCard = CardType::None;
    Page().cardsInHandSize->SetActiveSlot();
    Page().cardsComander->SetActiveSlot();
}

void DeckController::LayOutCollection(const List<CardType>& deck) {
    List<CardType> others;
    for (auto& [type, card] : _cardInStore.cards)
        if (card->cardInfo->nation == Nation && !deck.Contains(type)) others.Add(type);
    for (auto type : UseFilter(others)) {
        auto* card = Found(type);
        CardCanChoose::Put<CardStateInStore>(*card);
        card->cardVisualizer->SetSmallSize();
        Page().cardsInStoreSize->AddCardObject(card->object);
    }
}

// Commanders first
List<CardInfo::CardType> DeckController::UseFilter(const List<CardType>& cards) {
    OnUpdateFilter(_currentSortingType);
    SortingByRarity byRarity;
    SortingByArena byArena;
    SortingByPoints byPoints;
    const ISorting* orders[] = {&byRarity, &byArena, &byPoints};
    auto sorted = orders[int(_currentSortingType)]->UseSorting(cards, *_cardDataListController);
    sorted.Sort([this](auto a, auto b) { return DataOf(a)->isCommander > DataOf(b)->isCommander; });
    return sorted;
}

void DeckController::SetSorting() {
    _currentSortingType = SortingType((int(_currentSortingType) + 1) % 3);
    auto chosen = deckEditor->chosenCard ? deckEditor->chosenCard->cardType() : CardType::None;
    ChangeDeck(false);
    if (auto* card = Found(chosen)) deckEditor->ChooseCard(*card->Get<CardCanChoose>());
}

// Without its card, the window of the chosen one could do nothing.
void DeckController::Rebuild() {
    if (deckEditor->LetGo() && _cardInfoWindow->isShow) _cardInfoWindow->Hide();
    ChangeButton();
    if (_cardInStore.cards.IsEmpty()) return;  // before the first one is made
    CreateCardsAndSetVisualParams();
    SetNotFoundCardNation();
    ChangeDeck(false);
}

}
