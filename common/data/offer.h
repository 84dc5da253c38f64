#pragma once
#include "common/data/chest.h"
#include "common/data/reward.h"

namespace Kestrova::Common::Data {

struct OfferCommonInfo : Record {
    RECORD(OfferCommonInfo)

    MEMBER_ENUM(OfferType, StartPack, WarehousePack, LegendCraftPack, BattlePass)
    MEMBER_ENUM(OfferCommonState, DontShow, Show, ShowSmall, Hide)
};
struct OfferSaleInfo : Record {
    RECORD(OfferSaleInfo)

    MEMBER_ENUM(OfferType,
        EarlyThreeInOne, EarlyThreeInOneCards, StartSessionCards, UpsaleThreeInOneChest, UpsaleThreeInOneAmmo,
        UpsaleThreeInOneCards, Axis, Chests)
    MEMBER_ENUM(OfferSaleState, DontShow, Show, ShowSmall, Hide)
    MEMBER_ENUM(IconGoldType, Bag, Case, Safe, Box, Mount)
    MEMBER_ENUM(IconAmmoType, Shell, Box, Container)
};
struct OfferStarterInfo : Record {
    RECORD(OfferStarterInfo)

    MEMBER_ENUM(OfferType, Captain, General)
    MEMBER_ENUM(OfferStarterState, DontShow, Show, ShowSmall, Hide)
};
struct TryGermanDeckInfo : Record {
    RECORD(TryGermanDeckInfo)

    MEMBER_ENUM(TryGermanDeckState, DontShow, ShowDontPlay, DontPlay, PlayedShow, PlayedShowSmall, Hide)
};

MESSAGE(OfferRewardChest, (ChestType) chestType, (int) count);

// What a promo offer holds.
MESSAGE(OfferRewardElement,
    (int) ammo,
    (int) dogtags,
    (List<Ref<OfferRewardChest>>) rewardChests,  // the first one is shown
    (List<Ref<RewardPowerCards>>) powerCards);

struct PromoOffersProfileData : Record {
    RECORD(PromoOffersProfileData,
        (String) offerId,  // also part of its text keys
        (int64_t) timeEnd)
    RETIRED(2)
};
struct WeeklyOffersProfileData : Record {
    RECORD(WeeklyOffersProfileData, (String) offerId, (String) dayOfWeek)  // "Friday"
    KEPT((int64_t) lastBuy)  // milliseconds since 1970; the device remembers it
};
struct PlayerOffers : Record {  // DERIVED, since RECORD makes the constructor itself
    DERIVED(PlayerOffers, Record,
        (List<Ref<PromoOffersProfileData>>) promoOffers,
        (List<Ref<WeeklyOffersProfileData>>) weeklyOffers)

    // Both copy the lists, which have to be there.
    PlayerOffers(const List<Ref<PromoOffersProfileData>>& promo, const List<Ref<WeeklyOffersProfileData>>& weekly)
        : promoOffers(promo.Copy()), weeklyOffers(weekly.Copy()) {}
    explicit PlayerOffers(const List<Ref<PromoOffersProfileData>>& promo)
        : promoOffers(promo.Copy()), weeklyOffers(nullptr) {}
};

}
