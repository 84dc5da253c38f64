#include "client/deck/special/deck_window.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/card_info_window.h"
#include "client/deck/cards/card_can_choose.h"
#include "client/deck/cards/card_drag.h"
#include "client/deck/cards/card_factory.h"
#include "client/deck/cards/deck_card_reference.h"
#include "client/deck/deck_pool.h"
#include "client/deck/general_passive_effect.h"
#include "client/deck/panel_comander.h"
#include "client/deck/sorting.h"
#include "client/mainmenu/popups/line_text_info_stack.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

void DeckWindow::OnEnabled() {
    auto& hub = *deckCardRef;
    Hear(hub.OnChangeDeckClick, &DeckWindow::OnChangeDeckClick);
    Hear(hub.OnChangeDeck, &DeckWindow::OnChangeDeck);
    Hear(hub.OnEventClickCard, &DeckWindow::OnEventClickCard);
    Hear(hub.OnUnChooseCardBase, &DeckWindow::UnChooseCardBase);
    Hear(hub.OnUseCard, &DeckWindow::OnUseCard);
    Hear(hub.OnShowCardInfoEvent, &DeckWindow::OnShowCardInfoEvent);
    Hear(hub.OnShowCardInfoStoreAndDeck, [this] { if (_chooseCard) _chooseCard->ShowCardInfoWindow(); });
    Hear(hub.OnShowCardMessage, [this](String text) { _lineTextInfoStack->ShowTextInfo(text); });
}

void DeckWindow::Show(Cards cardsTypeInStore, Cards cardsInHand, Cards cardInNotFound, Cards cardInUnlocksAt) {
    SetRootActive(true);
    TakeBackCards();
    _cardsTypeInHand = cardsInHand;

    CardFactoryStoreForWindow asOwned;
    CardFactoryNotFound asNotFound;
    CardFactoryUnlocksAt asLocked;
    _cardInStore = GenerateCardDictionary(cardsTypeInStore, SortingByRarity(), asOwned);
    for (auto& [type, card] : _cardInStore)
        card->cardVisualizer->SetLevel(_profileController->profileData->GetCardLevel(type));
    _cardInNotFound = GenerateCardDictionary(cardInNotFound, SortingByArena(), asNotFound);
    for (auto& [type, card] : GenerateCardDictionary(cardInUnlocksAt, SortingByArena(), asLocked))
        _cardInNotFound.Add(type, card);
    CardContainerSizeReference::Cards missing;
    for (auto& [type, card] : _cardInNotFound) missing.push_back(card->object);
    cardContainerRef->AddCardsNotFoundSize(missing);

    CheckEmptyHand();
    CheckHandSize();
    OnDragCardEnd();
    SetDeck(false);
    WindowBehaviour::ShowWnd();
}

void DeckWindow::TakeBackCards() {
    UnChooseCardBase();
    deckCardRef->EndUse();
    generalPassiveEffect->Reset({});
    for (auto* cards : {&_cardInStore, &_cardInNotFound}) {
        for (auto& [type, card] : *cards) deckPool->GiveBack(*card);
        *cards = {};
    }
}

void DeckWindow::Hide() {
    WindowBehaviour::Hide();
    UnChooseCardBase();
    if (deckCardRef->DragMode) OnDragCardEnd();
}

Map<CardInfo::CardType, Card*> DeckWindow::GenerateCardDictionary(Cards cards, const ISorting& order, ICardFactory& look) {
    Map<CardType, Card*> made;
    for (auto type : order.UseSorting(cards, *_cardDataListController)) {
        auto& card = deckPool->GetCard(_cardDataListController->GetCardByType(type), *deckCardRef);
        look.SetCard(card);
        made.Add(type, &card);
    }
    return made;
}

CardInfo::CardType DeckWindow::CommanderOf(const Cards& hand) const {
    for (auto type : hand)
        if (auto* card = Found(type); card && card->cardInfo->isCommander) return type;
    return CardType::None;
}

// The last free place is the commander's.
bool DeckWindow::HasRoomFor(const Card& card) const {
    bool hasCommander = CommanderOf(_cardsTypeInHand) != CardType::None;
    if (card.cardInfo->isCommander) return !hasCommander;
    return _cardsTypeInHand.Count() < _globalController->maxSlots - !hasCommander;
}

void DeckWindow::CheckEmptyHand() {
    if (!_cardsTypeInHand.IsEmpty()) return;
    for (bool isCommander : {true, false})
        for (auto& [type, card] : _cardInStore)
            if (card->cardInfo->isCommander == isCommander && HasRoomFor(*card)) _cardsTypeInHand.Add(type);
    SaveNewDeck(_cardsTypeInHand, CardType::None, CardType::None);
}

void DeckWindow::CheckHandSize() {
    int most = _globalController->maxSlots - 1;
    if (_cardsTypeInHand.Count() <= most || _cardDataListController->HasCommander(_cardsTypeInHand)) return;
    while (_cardsTypeInHand.Count() > most) _cardsTypeInHand.RemoveAt(0);
    SaveNewDeck(_cardsTypeInHand, CardType::None, CardType::None);
}

void DeckWindow::SetDeck(bool withAnim) {
    int gone = _cardsTypeInHand.RemoveAll([this](auto type) { return !Found(type); });
    auto commander = CommanderOf(_cardsTypeInHand);
    Cards others;
    CardContainerSizeReference::Cards hand, store;
    for (auto type : _cardsTypeInHand) {
        CardCanChoose::Put<CardStateInDeck>(*Found(type));
        if (type == commander) continue;
        others.Add(type);
        hand.push_back(Found(type)->object);
    }
    GeneralPassiveEffect::Cards all;
    for (bool isCommander : {true, false})
        for (auto& [type, card] : _cardInStore) {
            if (card->cardInfo->isCommander != isCommander || _cardsTypeInHand.Contains(type)) continue;
            CardCanChoose::Put<CardStateInStore>(*card);
            card->cardVisualizer->SetSmallSize();
            store.push_back(card->object);
        }
    for (auto& [type, card] : _cardInStore) all.push_back(card);

    auto* leader = Found(commander);
    if (leader) leader->cardVisualizer->SetBigSize();
    cardContainerRef->AddCardComander(leader ? leader->object : nullptr);
    cardContainerRef->AddCardsInHandSize(hand);
    cardContainerRef->AddCardsInStoreSize(store);
    cardContainerRef->ResizeContent();
    deckCardRef->SetCardsInHand(others, commander);
    deckCardRef->cardDropCheckDrag->SetActiveCardCheckDrag(others.Count());

    generalPassiveEffect->Reset(all);
    generalPassiveEffect->Show(commander, all, withAnim);
    SetPanelCommander(commander);
    if (gone > 0) SaveNewDeck(_cardsTypeInHand, CardType::None, CardType::None);
}

void DeckWindow::SetPanelCommander(CardType cardComander) {
    bool isThere = cardComander != CardType::None;
    auto texts = _referencesContainers->cardContainer->GetCardContainerData(cardComander);
    panelComander->SetEmptyGeneral(isThere);
    panelComander->SetNameGeneral(isThere ? Strings::Get(texts->cardName) : "");
    panelComander->SetDescriptionGeneral(isThere ? Strings::Get(texts->cardDescription) : "");
}

// A second tap leaves no card chosen.
void DeckWindow::OnEventClickCard(CardCanChoose& card) {
    bool isChosen = _chooseCard == &card;
    UnChooseCardBase();
    if (isChosen) return;
    _chooseCard = &card;
    card.ChooseCardBase(UpgradeStateCard::canNotUpgrade);
    cardContainerRef->ScrollToCard(card.object->LocalPosition().y);  // the upper container begins where the page does
}

void DeckWindow::UnChooseCardBase() {
    if (!_chooseCard) return;
    auto& card = *std::exchange(_chooseCard, nullptr);
    card.UnChooseCardBase();
    card.AttachToPrevious();
}

void DeckWindow::OnShowCardInfoEvent(CardType cardType, Ref<ICardInfoWindowBtn> buttons) {
    auto* card = Found(cardType);
    deckCardRef->tempCardVisualizer->SetVisualizer(*(card ? card : _cardInNotFound[cardType])->cardVisualizer);
    _cardInfoWindow->Show(*deckCardRef, cardType, card ? card->generalEffect : CardType::None,
                          UpgradeStateCard::canNotUpgrade, nullptr, buttons);
}

void DeckWindow::OnUseCard(CardType cardType) {
    auto& card = *Found(cardType);
    auto commander = CommanderOf(_cardsTypeInHand);
    if (_cardInfoWindow->isShow) _cardInfoWindow->Hide();
    UnChooseCardBase();
    if (card.cardInfo->isCommander && commander != CardType::None) {
        deckCardRef->cardDrag->SetCard(card);
        OnChangeDeckClick(commander, true);
        card.cardVisualizer->animator->SetTrigger("show_general_used");
    } else if (HasRoomFor(card)) OnChangeImmediately(cardType);
    else OnDragCardPreStart(card);
}

void DeckWindow::OnChangeImmediately(CardType cardType) {
    _cardsTypeInHand.Add(cardType);
    SaveNewDeck(_cardsTypeInHand, cardType, CardType::None);
    cardContainerRef->ScrollToUsedCardImmediately();
    SetDeck(Found(cardType)->cardInfo->isCommander);
}

void DeckWindow::OnDragCardPreStart(Card& card) {
    std::vector<Card*> replaceable;
    for (auto type : _cardsTypeInHand)
        if (Found(type)->cardInfo->isCommander == card.cardInfo->isCommander) replaceable.push_back(Found(type));
    deckCardRef->BeginUse(card, replaceable);
    cardContainerRef->SetUseMode(true);
}

void DeckWindow::OnDragCardEnd() {
    deckCardRef->EndUse();
    cardContainerRef->SetUseMode(false);
}

void DeckWindow::OnChangeDeckClick(CardType cardType, bool isGeneral) {
    deckCardRef->SetChangeToThis(cardType);
    OnChangeDeck(deckCardRef->cardDrag->cardType(), isGeneral);
}

void DeckWindow::OnChangeDeck(CardType cardType, bool isGeneral) {
    auto old = deckCardRef->ChangeToThis();
    deckCardRef->SetChangeToThis(CardType::None);
    OnDragCardEnd();
    int place = _cardsTypeInHand.IndexOf(old);
    if (place < 0) return;
    _cardsTypeInHand[place] = cardType;
    SaveNewDeck(_cardsTypeInHand, cardType, old);
    SetDeck(isGeneral);
}

}
