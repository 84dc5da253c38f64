/*
 * Carries the player's offers: when each is shown, hidden or timed, and what a purchase gave.
 * There are several families, among them the German deck, common, sale, starter and promo offers,
 * each with messages of its own. Successful purchases, apart from the German deck, also report the
 * piggy bank's charge and cooldown.
 */
#pragma once
#include "client/rpc/profile/emoji.h"
#include "client/rpc/profile/rewards.h"
#include "common/data/card.h"
#include "common/data/chest.h"
#include "common/data/deck.h"
#include "common/data/loot.h"
#include "common/data/offer.h"
#include "common/data/reward.h"

namespace Kestrova::Client {

// The German deck that the player may try in a battle and then receive.
MESSAGE(SetEndOfferTryGermanDeckArgs, (int64_t) endOfferTryGermanDeck);
MESSAGE(BuyGermanDeckSuccessfullyArgs, (Ref<DeckData>) cardList, (int) ammo);

MESSAGE(OfferCommonProfileSetShowArgs, (OfferCommonInfo::OfferType) offerType);
MESSAGE(OfferCommonProfileSetShowSmallArgs, (OfferCommonInfo::OfferType) offerType);
MESSAGE(OfferCommonProfileSetHideArgs, (OfferCommonInfo::OfferType) offerType);
MESSAGE(SetOfferCommonTimerArgs, (OfferCommonInfo::OfferType) offerType, (int64_t) endOfferTime);
// One crateType stands for the whole list of loot, unlike in the sale offers.
MESSAGE(BuyOfferCommonSuccessfullyArgs,
    (ChestType) crateType,
    (OfferCommonInfo::OfferType) offerType,
    (List<Ref<LootFromChestData>>) loot,
    (int) ammo,
    (int) dogtags,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown);

// OfferSaleInfo, OfferCommonInfo and OfferStarterInfo each have an OfferType of their own; the
// three are different types and can't stand in for each other.
MESSAGE(OfferSaleProfileSetShowArgs, (OfferSaleInfo::OfferType) offerType);
MESSAGE(OfferSaleProfileSetHideArgs, (OfferSaleInfo::OfferType) offerType);
MESSAGE(SetOfferSaleShowArgs,
    (OfferSaleInfo::OfferType) offerType,
    (int64_t) endOfferTime,
    (CardInfo::CardType) cardTypeOfferStartSession,
    (int64_t) endOfferShowFull);
// crateType and loot run in parallel: crateType[1] is the chest of loot[1], so both lists need the
// same length and order.
MESSAGE(BuyOfferSaleSuccessfullyArgs,
    (List<ChestType>) crateType,  // the chest of each loot
    (OfferSaleInfo::OfferType) offerType,
    (String) packId,  // the pack's number within the offer, from 1
    (List<Ref<LootFromChestData>>) loot,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown);

MESSAGE(SetOfferStarterShowArgs, (int64_t) endOfferTime);
// Emoji packs reuse UpdateEmojiPackArgs as elements, so a change to that message changes this one
// as well.
MESSAGE(BuyOfferStarterSuccessfullyArgs,
    (OfferStarterInfo::OfferType) offerType,
    (ChestType) chestType,
    (Ref<LootFromChestData>) loot,
    (List<Ref<UpdateEmojiPackArgs>>) emojiIdPacks,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown);

// Promo offers go by an id of the server's.
MESSAGE(GetPromoArgs, (String) promoId);
MESSAGE(GetPromoSuccessfullArgs, (String) promoId, (Ref<OfferRewardElement>) reward);
// Carries only the id, since a failed request has no reward to show.
MESSAGE(GetPromoUnSuccessfullArgs, (String) promoId);
MESSAGE(AddPromoOfferArgs, (String) offerId);
MESSAGE(SendOffersInfoListArgs,
    (Map<String, Ref<OfferRewardElement>>) offersInfoList,
    (Ref<PlayerOffers>) playerOffers);
MESSAGE(BuyOfferPromoSuccessfullyArgs,
    (List<Ref<GetRewardChestArgs>>) lootList,
    (List<Ref<RewardPowerCards>>) powerCards,
    (int) ammo,
    (int) dogtags,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown);

}
