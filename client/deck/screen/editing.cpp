// Cards go into the deck: at once where there is room, else in the place of the one that the player points at.
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/card_info_window.h"
#include "client/deck/cards/card_can_choose.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/decks.h"
#include "common/data/card_rarity.h"

namespace Kestrova::Client {

bool DeckController::IsNeedOpenOnUseCardMode(CardType cardType) const {
    if (cardType == CardType::None) return false;
    for (auto& [nation, decks] : _profileController->profileData->decks)
        for (auto& deck : decks->cards)
            if (deck.Contains(cardType)) return false;
    return true;
}

// The last free place is the commander's.
void DeckController::OnUseCard(CardType cardType) {
    auto deck = ShownDeck();
    int free = _globalController->maxSlots - deck.Count();
    bool isCommander = DataOf(cardType)->isCommander;
    auto commander = isCommander ? CommanderOf(deck) : CardType::None;
    if (_cardInfoWindow->isShow) _cardInfoWindow->Hide();
    if (commander != CardType::None) {
        Hub().cardDrag->SetCard(*Found(cardType));
        OnChangeDeckClick(commander, true);
        Found(cardType)->cardVisualizer->animator->SetTrigger("show_general_used");
    } else if (isCommander || free >= 2) OnChangeImmediately(cardType);
    else OnDragCardPreStart(cardType);
}

void DeckController::OnChangeImmediately(CardType newCardType) {
    _typeUsedCard = newCardType;
    _posBeginUsedCard = Found(newCardType)->object->WorldPosition();
    _isCardUseByClick = true;
    UnChooseCardBase();
    ShownDeck().Add(newCardType);
    _profileController->AddCardToDecks(newCardType);  // the others, as far as they have room
    SaveNewDeck(newCardType, CardType::None);
    Page().ScrollToUsedCardImmediately();
    ChangeDeck(false);
}

void DeckController::OnDragCardPreStart(CardType cardType) {
    UnChooseCardBase();
    std::vector<Card*> replaceable;
    for (auto type : ShownDeck())
        if (auto* card = Found(type); card && card->cardInfo->isCommander == DataOf(cardType)->isCommander)
            replaceable.push_back(card);
    Hub().BeginUse(*Found(cardType), replaceable);
    Page().SetUseMode(true);
}

void DeckController::OnDragCardEnd() {
    Hub().EndUse();
    Page().SetUseMode(false);
}

void DeckController::EndUse() {
    if (Hub().DragMode) OnDragCardEnd();
}

void DeckController::OnChangeDeckClick(CardType cardType, bool isGeneral) {
    _isCardUseByClick = true;
    Hub().SetChangeToThis(ShownDeck().Contains(cardType) ? cardType : CardType::None);
    _posBeginUsedCard = Hub().cardDrag->object->WorldPosition();
    OnChangeDeck(Hub().cardDrag->cardType(), isGeneral);
}

void DeckController::OnChangeDeck(CardType cardType, bool isGeneral) {
    auto old = Hub().ChangeToThis();
    OnDragCardEnd();
    _typeUsedCard = cardType;
    auto& profile = *_profileController->profileData;
    Hub().SetChangeToThis(CardType::None);
    if (old != CardType::None) {
        auto rented = _profileController->RentedCardType();
        int number = profile.nationCurrentDeck[profile.currentNation];
        if (cardType == rented) profile.rentedCard->rentedCardChangeThisCards[number] = old;
        if (old == rented) profile.rentedCard->rentedCardChangeThisCards[number] = CardType::None;
        auto deck = ShownDeck();
        deck[deck.IndexOf(old)] = cardType;
        SaveNewDeck(cardType, old);
        SendInsertDeckAnalytics(cardType, old);
    }
    ChangeDeck(isGeneral);
}

void DeckController::SaveNewDeck(CardType newCardInDeck, CardType oldCardInDeck) {
    Map<String, Ref<DecksDataShell>> all;
    for (auto& [nation, decks] : _profileController->profileData->decks) {
        auto shell = New<DecksDataShell>();
        for (auto& deck : decks->cards) shell->decksList.Add(New<DeckDataList>(deck));
        all.Add(NameOf(nation), shell);
    }
    _clientRpcController->Send("profile", "sendDecks", New<SendDecksArgs>(all, newCardInDeck, oldCardInDeck));
}

void DeckController::SendInsertDeckAnalytics(CardType cardType, CardType oldCardType) {
    auto& profile = *_profileController->profileData;
    auto name = _profileController->CardCurrency(cardType), old = _profileController->CardCurrency(oldCardType);
    _analyticsController->SendNeed("card", name, "deck_insert", profile.GetCardCount(cardType),
                                   NextLevelOf(cardType)->countCardForNextLevel,
                                   profile.GetCurrentDeck().Contains(cardType), old);
    _analyticsController->SendDeckChange(old, name);
    _analyticsController->SendCardUseInDeckToProductAnalytics(name, profile.GetCardLevel(cardType));
}

}
