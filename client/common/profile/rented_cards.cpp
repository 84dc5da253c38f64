// Rented cards sit in the collection and the decks as if owned. Each change of a rental comes as a
// snapshot of the whole collection and all decks.
#include "base/log/log.h"
#include "base/values/or_empty.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rented_card.h"

namespace Kestrova::Client {

void ProfileController::HearOfRentedCards() {
    using Me = ProfileController;
    _profile->OnSendRentedCard.Add(this, &Me::SendRentedCard);
    _profile->OnUpdateShopRentCards.Add(this, &Me::UpdateShopRentCards);
    _profile->OnRemoveRentedCard.Add(this, &Me::RemoveRentedCards);
    _profile->OnUpdateCardDeckRent.Add(this, &Me::UpdateCardDeckRent);
    _profile->OnUpdateBuyShopRentCards.Add(this, &Me::UpdateBuyShopRentCards);
}

void ProfileController::SetCardsDecksRentedCardsData(Ref<RentedCardData> data) {
    auto cards = ReadCards(data->cards);
    auto decks = ReadDecks(data->decks);
    if (!cards.IsEmpty()) profileData->cards = cards;  // else they were left out
    if (!data->decks.IsEmpty()) profileData->decks = decks;
    profileData->rentedCard = data->rentedCard;
    OnUpdateCardDeckRent();
}

void ProfileController::SendRentedCard(Ref<SendRentedCardArgs> args) {
    auto change = ToJson(profileData->shopRentCards) + "  ;  " + ToJson(args->shopRentCard);
    Log::Debug(change);
    SetCardsDecksRentedCardsData(args->rentedCardData);
    Log::Debug(change);
    profileData->shopRentCards = OrEmpty(args->shopRentCard);
    OnSendRentedCard();
}

void ProfileController::RemoveRentedCards(Ref<RemoveRentedCardArgs> args) {
    SetCardsDecksRentedCardsData(args->rentedCardData);
    OnRemoveRentedCard();
}

void ProfileController::UpdateCardDeckRent(Ref<UpdateCardDeckRentArgs> args) {
    SetCardsDecksRentedCardsData(args->rentedCardData);
    if (profileData->decks.Contains(args->nation)) profileData->currentNation = args->nation;  // else it was left out
}

void ProfileController::UpdateBuyShopRentCards(Ref<UpdateBuyShopRentCardsArgs> args) {
    profileData->rentedCard = args->rentedCardData->rentedCard;
    OnUpdateBuyShopRentCards();
}

void ProfileController::UpdateShopRentCards(Ref<PlayerShopRentCards> cards) {
    profileData->shopRentCards = OrEmpty(cards);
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
