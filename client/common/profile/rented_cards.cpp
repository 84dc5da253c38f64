// Rented cards sit in the collection and the decks as if owned. Each change of a rental comes as a
// snapshot of the whole collection and all decks.
#include "base/log/log.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/rented_card.h"

namespace Kestrova::Client {

void ProfileController::SetCardsDecksRentedCardsData(Ref<RentedCardData> data) {
    // A decoded map is never absent: an empty one is what the server leaves out.
    bool hasCards = !data->cards.IsNull() && !data->cards.IsEmpty();
    bool hasDecks = !data->decks.IsNull() && !data->decks.IsEmpty();
    auto cards = hasCards ? ReadCards(data->cards) : profileData->cards;
    auto decks = hasDecks ? ReadDecks(data->decks) : profileData->decks;
    profileData->cards = cards;
    profileData->decks = decks;
    profileData->rentedCard = data->rentedCard;
    OnUpdateCardDeckRent();
}

void ProfileController::SendRentedCard(Ref<SendRentedCardArgs> args) {
    auto change = ToJson(profileData->shopRentCards) + "  ;  " + ToJson(args->shopRentCard);
    Log::Debug(change);
    SetCardsDecksRentedCardsData(args->rentedCardData);
    Log::Debug(change);
    profileData->shopRentCards = args->shopRentCard;
    OnSendRentedCard();
}

void ProfileController::RemoveRentedCards(Ref<RemoveRentedCardArgs> args) {
    SetCardsDecksRentedCardsData(args->rentedCardData);
    OnRemoveRentedCard();
}

void ProfileController::UpdateCardDeckRent(Ref<UpdateCardDeckRentArgs> args) {
    SetCardsDecksRentedCardsData(args->rentedCardData);
    profileData->currentNation = args->nation;
}

void ProfileController::UpdateBuyShopRentCards(Ref<UpdateBuyShopRentCardsArgs> args) {
    profileData->rentedCard = args->rentedCardData->rentedCard;
    OnUpdateBuyShopRentCards();
}

void ProfileController::UpdateShopRentCards(Ref<PlayerShopRentCards> cards) {
    profileData->shopRentCards = cards;
    OnUpdateShopRentCards();
}

void ProfileController::SetRentedCardOfferToBuy(bool offerToBuy) {
    profileData->rentedCard->offerToBuy = offerToBuy;
    if (offerToBuy) OnRentedCardOfferToBuy();
}

CardInfo::CardType ProfileController::RentedCardType() {
    auto rented = profileData->rentedCard;
    return rented && rented->cardElement ? rented->cardElement->cardType : CardInfo::CardType::None;
}

CardInfo::CardType ProfileController::RentedCardOutsideDeck() {
    auto rented = profileData->rentedCard;
    return rented && !rented->isInDeck ? RentedCardType() : CardInfo::CardType::None;
}

void ProfileController::CheckRentCard(CardInfo::CardType cardType, bool isNeedCheckRent) {
    if (isNeedCheckRent && cardType != CardInfo::CardType::None && RentedCardType() == cardType)
        profileData->rentedCard->isInDeck = true;
}

bool ProfileController::HasRentedCardInCurrentDeck() {
    auto rented = RentedCardType();
    return rented != CardInfo::CardType::None && GetCurrentDeck().Contains(rented);
}

}
