#pragma once
#include "common/data/shop.h"

namespace Kestrova::Client {

MESSAGE(UpdateShopCardsArgs, (Ref<PlayerShopCards>) shopCards);

// slotNum is the item's place in the shop's list, count what is left of it.
MESSAGE(ShopBuyCardsArgs, (int) slotNum, (int) count);
MESSAGE(ShopAddCardsByAdsArgs, (int) slotNum, (int) count);
MESSAGE(ShopBuyCardsByDogTagsArgs, (int) slotNum, (int) count);

MESSAGE(ShopBuyAmmoArgs, (int) slotNum);
MESSAGE(ShopBuyDogTagsArgs, (int) slotNum);

}
