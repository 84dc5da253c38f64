#pragma once
#include "common/data/card.h"
#include "common/data/rented_card.h"
#include "common/data/shop.h"

namespace Kestrova::Client {

// The shop lends one card at a time.
MESSAGE(UpdateShopRentCardsArgs, (Ref<PlayerShopRentCards>) shopRentCards);
MESSAGE(SendRentedCardArgs, (Ref<RentedCardData>) rentedCardData, (Ref<PlayerShopRentCards>) shopRentCard);
MESSAGE(RemoveRentedCardArgs, (Ref<RentedCardData>) rentedCardData);
MESSAGE(UpdateCardDeckRentArgs, (Ref<RentedCardData>) rentedCardData, (CardInfo::Nation) nation);

MESSAGE(ShopBuyRentCardsArgs, (CardInfo::CardType) cardType, (int) count);
MESSAGE(ShopBuyRentCardsByDogTagsArgs, (CardInfo::CardType) cardType, (int) count);
MESSAGE(UpdateBuyShopRentCardsArgs, (Ref<RentedCardData>) rentedCardData);

}
