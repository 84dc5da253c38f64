#include "client/deck/special/treasure_deck_window.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/panel_comander.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/treasure_user/messages.h"

namespace Kestrova::Client {

TreasureDeck& TreasureDeckWindow::Deck() const { return *_profileController->profileData->treasureProfile->treasureDeck; }

void TreasureDeckWindow::ShowWnd() {
    auto& treasure = _profileController->profileData->treasureProfile;
    if (!treasure) return;
    if (treasure->GetCardsInHand().IsEmpty()) SaveFirstTreasureDeck();
    ShowHands(Deck().currentNation);
}

DeckWindow::Cards TreasureDeckWindow::HandOf(Nation nation) {
    auto& hands = Deck().cardsInHandByNation;
    hands.AddIfMissed(nation, New<TreasureCardsInHand>());
    return hands[nation]->cardsInHand;
}

void TreasureDeckWindow::SaveFirstTreasureDeck() {
    auto& profile = *_profileController->profileData;
    auto& deck = Deck();
    auto saved = New<TreasureDeckFixed>();
    for (auto& [nation, decks] : profile.decks)
        if (HandOf(nation).IsEmpty()) HandOf(nation).AddRange(MainDeckOf(nation));
    for (auto& [nation, hand] : deck.cardsInHandByNation) saved->cardsInHandByNation.Add(NameOf(nation), hand);
    saved->currentNation = deck.currentNation = profile.currentNation;
    _clientRpcController->Send("treasureUser", "saveFirstTreasureDeck", New<SaveFirstTreasureDeckArgs>(saved));
}

// Another commander takes the place of a lent one.
DeckWindow::Cards TreasureDeckWindow::MainDeckOf(Nation nation) const {
    auto& profile = *_profileController->profileData;
    auto hand = profile.decks[nation]->cards[profile.nationCurrentDeck[nation]].Copy();
    auto rented = _profileController->RentedCardType();
    if (!hand.Remove(rented) || !_cardDataListController->GetCardByType(rented)->isCommander) return hand;
    for (auto& [type, owned] : profile.cards) {
        auto card = _cardDataListController->GetCardByType(type);
        if (type == rented || owned->cardCount < 1 || !card || !card->isCommander || card->nation != nation) continue;
        hand.Add(type);
        break;
    }
    return hand;
}

void TreasureDeckWindow::ShowCardsOf(Nation nation) {
    Cards store;
    auto rented = _profileController->RentedCardOutsideDeck();
    for (auto& [type, owned] : _profileController->profileData->cards) {
        auto card = _cardDataListController->GetCardByType(type);
        if (card && card->nation == nation && type != rented) store.Add(type);
    }
    DeckWindow::Show(store, HandOf(nation));
}

void TreasureDeckWindow::SaveNation() {
    Deck().currentNation = _currentNation;
    _clientRpcController->Send("treasureUser", "setNewNationTreasureBattle",
                               New<SetNewNationTreasureBattleArgs>(_currentNation));
}

void TreasureDeckWindow::SaveNewDeck(Cards cardsInHand, CardType newCardInDeck, CardType oldCardInDeck) {
    _clientRpcController->Send("treasureUser", "setNewCardsInHandTreasureBattle",
        New<SetNewCardsInHandTreasureBattleArgs>(_currentNation, cardsInHand, newCardInDeck, oldCardInDeck));
}

void TreasureDeckWindow::SetPanelCommander(CardType cardComander) {
    panelComander->ShowGeneral(cardComander, Strings::Get("str_treasure_need_add_general"));
}

}
