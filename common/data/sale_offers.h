#pragma once
#include "common/data/card.h"
#include "common/data/chest.h"
#include "common/data/offer.h"

namespace Kestrova::Client {

struct OfferSalePack : Record {
    RECORD(OfferSalePack,
        (List<ChestType>) crateTypeList,  // the first one is shown
        (int) ammo,
        (OfferSaleInfo::IconAmmoType) iconAmmoType,
        (int) dogtags,
        (OfferSaleInfo::IconGoldType) iconGoldType,
        (String) packNameId,
        (String) battlePointsId,
        (Map<String, int>) cards,  // by rarity
        (Ref<ChestData>) chestData,
        (CardInfo::Nation) nation)
    RETIRED(7)
    KEPT((float) saleRatio)  // how many times its price the pack is worth
};

MESSAGE(OfferSaleData,
    (int64_t) timerEnd,
    (Map<String, Ref<OfferSalePack>>) offerSalePacks,  // by number: "1", "2" …
    (int64_t) timeShowFull,
    (String) offerNameId);

// The sale offers by the name of their OfferType.
MESSAGE(OfferSaleParams, (Map<String, Ref<OfferSaleData>>) offerSaleData);

struct OfferSaleProfileData : Record {
    RECORD(OfferSaleProfileData,
        (OfferSaleInfo::OfferSaleState) currentState,
        (int64_t) endOfferTime,
        (int64_t) endOfferShowFull)  // until then the offer may open in its big window
    RETIRED(3)
};

// Where the player stands with each sale offer.
struct OfferSaleProfileFixed : Record {
    RECORD(OfferSaleProfileFixed, (Map<String, Ref<OfferSaleProfileData>>) allStates)

    int64_t GetEndTime(String type) const;
    void SetState(String type, OfferSaleInfo::OfferSaleState state);
    // The big window's end is only set when the offer is new.
    void SetEndTime(String type, int64_t endOfferTime, int64_t endOfferShowFull);
};

}
