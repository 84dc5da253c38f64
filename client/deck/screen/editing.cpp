// What a card that goes into the deck changes, and who is told.
#include "base/log/log.h"
#include "base/values/or_empty.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/decks.h"
#include "common/data/card_rarity.h"
#include "common/data/rented_card.h"

namespace Kestrova::Client {

bool DeckController::IsNeedOpenOnUseCardMode(CardType cardType) const {
    if (cardType == CardType::None) return false;
    for (auto& [nation, decks] : _profileController->profileData->decks)
        for (auto& deck : decks->cards)
            if (deck.Contains(cardType)) return false;
    return true;
}

// The last free place stays free, even where a commander is there already.
bool DeckController::HasRoomFor(const Card& card) const {
    return card.cardInfo->isCommander || ShownDeck().Count() < _globalController->maxSlots - 1;
}

void DeckController::OnPutCard(CardType newCard, CardType oldCard) {
    bool isReplaced = oldCard != CardType::None;
    if (isReplaced) _typeUsedCard = newCard;
    auto& profile = *_profileController->profileData;
    if (profile.rentedCard) profile.rentedCard->FollowExchange(profile.nationCurrentDeck[Nation], newCard, oldCard);
    if (!isReplaced) {
        _profileController->AddCardToDecks(newCard);  // to the others, as far as they have room
        Log::Debug("//////////////////// OnChangeImmediately Card = {0}", newCard);
    }
    SaveNewDeck(newCard, oldCard);
    if (isReplaced) SendInsertDeckAnalytics(newCard, oldCard);
    else if (Nation != profile.currentNation) UpdateProfileNation(Nation);  // whose deck may be full now
    ChangeDeck(isReplaced && DataOf(newCard)->isCommander);
}

// The lessons hide his first commander until a chest of theirs brings him, but the server's decks have him all along.
void DeckController::SaveNewDeck(CardType newCardInDeck, CardType oldCardInDeck) {
    auto& profile = *_profileController->profileData;
    constexpr auto First = CardType::CommanderInfantryOperations;
    bool isHidden = !profile.cards.Contains(First) && OrEmpty(_globalController->cardsAfterTutorial).Contains(First);
    Map<String, Ref<DecksDataShell>> all;
    for (auto& [nation, decks] : profile.decks) {
        bool lacksHim = isHidden && nation == DataOf(First)->nation;
        auto shell = New<DecksDataShell>();
        for (auto& deck : decks->cards) {
            auto cards = deck.Copy();
            if (lacksHim && !_cardDataListController->HasCommander(cards)) cards.Add(First);
            shell->decksList.Add(New<DeckDataList>(cards));
        }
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
