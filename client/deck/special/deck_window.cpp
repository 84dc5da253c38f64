#include "client/deck/special/deck_window.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/card_info_window.h"
#include "client/deck/cards/card_factory.h"
#include "client/deck/cards/deck_card_reference.h"
#include "client/deck/deck_pool.h"
#include "client/deck/general_passive_effect.h"
#include "client/deck/panel_comander.h"
#include "client/deck/sorting.h"

namespace Kestrova::Client {

void DeckWindow::OnEnabled() {
    deckEditor->screen = this;
    Hear(deckCardRef->OnShowCardInfoEvent, &DeckWindow::OnShowCardInfoEvent);
    Hear(_profileController->OnUpdateCardDeckRent, &DeckWindow::FollowLentCard);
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
    SetDeck(false);
    WindowBehaviour::ShowWnd();
}

// Without its card, the window of the chosen one could do nothing.
void DeckWindow::FollowLentCard() {
    if (!isShowing) return;
    if (deckEditor->LetGo() && _cardInfoWindow->isShow) _cardInfoWindow->Hide();
    ShowWnd();
}

void DeckWindow::TakeBackCards() {
    deckEditor->LetGo();
    generalPassiveEffect->Reset({});
    for (auto* cards : {&_cardInStore, &_cardInNotFound}) {
        for (auto& [type, card] : *cards) deckPool->GiveBack(*card);
        *cards = {};
    }
}

void DeckWindow::Hide() {
    WindowBehaviour::Hide();
    deckEditor->LetGo();
}

Map<CardInfo::CardType, Card*> DeckWindow::GenerateCardDictionary(Cards cards, const ISorting& order, ICardFactory& look) {
    Map<CardType, Card*> made;
    for (auto type : order.UseSorting(cards, *_cardDataListController)) {
        if (made.Contains(type)) continue;  // named twice by the server
        auto& card = deckPool->GetCard(_cardDataListController->GetCardByType(type), *deckCardRef);
        look.SetCard(card);
        made.Add(type, &card);
    }
    return made;
}

// The last free place is the commander's.
bool DeckWindow::HasRoomFor(const Card& card) const {
    bool hasCommander = deckEditor->Commander() != CardType::None;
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
    auto commander = deckEditor->Commander();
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

    generalPassiveEffect->Reset(all);
    generalPassiveEffect->Show(commander, all, withAnim);
    SetPanelCommander(commander);
    if (gone > 0) SaveNewDeck(_cardsTypeInHand, CardType::None, CardType::None);
}

void DeckWindow::SetPanelCommander(CardType cardComander) {
    panelComander->SetEmptyGeneral(cardComander != CardType::None);
    panelComander->ShowGeneral(cardComander, "");
}

void DeckWindow::OnShowCardInfoEvent(CardType cardType, Ref<ICardInfoWindowBtn> buttons) {
    auto* card = Found(cardType);
    deckCardRef->tempCardVisualizer->SetVisualizer(*(card ? card : _cardInNotFound[cardType])->cardVisualizer);
    _cardInfoWindow->Show(*deckCardRef, cardType, card ? card->generalEffect : CardType::None,
                          UpgradeStateCard::canNotUpgrade, nullptr, buttons);
}

void DeckWindow::OnPutCard(CardType newCard, CardType oldCard) {
    SaveNewDeck(_cardsTypeInHand, newCard, oldCard);
    SetDeck(Found(newCard)->cardInfo->isCommander);
}

}
