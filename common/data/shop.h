#pragma once
#include "common/data/card.h"
#include "common/data/chest.h"
#include "common/data/deck.h"
#include "common/data/emoji.h"

namespace Kestrova::Common::Data {

MESSAGE(AmmoPackList, (int) amount, (int) price);  // price in dog tags
MESSAGE(ShopCardsPriceElement,
    (int) deficit,  // the step holds when more copies than this are missing for the next level
    (int) price,    // ammo for a copy
    (int) maxCount);
MESSAGE(ShopCardsPrice, (List<Ref<ShopCardsPriceElement>>) shopCardsPriceElement);

// The shop's prices.
struct ShopListData : Record {
    RECORD(ShopListData,
        (List<int>) dogTagsPacks,
        (List<Ref<AmmoPackList>>) ammoPacks,
        (Ref<EmojiPacks>) emojiPacks,
        (List<Ref<ChestShopDataElement>>) chestShopData,
        (Map<String, Ref<ShopCardsPrice>>) cardsPrices,  // by rarity
        (float) ratioCurrency,  // ammo for a dog tag
        (int) swapPrice,  // dog tags, like the prices below
        (int) rentCardPrice,
        (int) cardSlotMachineChargePrice)

    // Fails for a rarity without prices.
    Ref<ShopCardsPrice> GetCardsPriceByType(CardInfo::CardRarity rarity) const { return cardsPrices[NameOf(rarity)]; }
};

// What the shop offers this player now.
MESSAGE(PlayerShopCardsElement,
    (CardInfo::CardType) cardType,
    (int) cardsLeft,
    (int) price);  // 0: as the rarity's table says
MESSAGE(PlayerShopCards,
    (List<Ref<PlayerShopCardsElement>>) cardList,
    (Map<String, Ref<DeckDataByRarity>>) cardExclude,
    (double) timeToUpdate,
    (int64_t) swapTimeCooldown);
MESSAGE(PlayerShopRentCards,
    (CardInfo::CardType) cardType,  // None: nothing to rent
    (int64_t) timeToUpdate,
    (bool) isGaveCardForRent);  // the player has it

}
