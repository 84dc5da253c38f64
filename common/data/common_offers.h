#pragma once
#include "common/data/chest.h"
#include "common/data/offer.h"

namespace Kestrova::Client {

struct OfferCommonData : Record {
    RECORD(OfferCommonData,
        (ChestType) crateType,
        (int) crateCount,
        (int) ammo,
        (int) dogtags,
        (int) battlePointsToOpen,
        (int64_t) timerEnd,
        (String) battlePointsId)  // the battle points road's reward that opens the offer; part of its text keys
    RETIRED(6)
};

// The common offers by the name of their OfferType.
MESSAGE(OfferCommonParams, (Map<String, Ref<OfferCommonData>>) offerCommonData);

MESSAGE(OfferProfileData,
    (OfferCommonInfo::OfferCommonState) currentState,
    (int64_t) endOfferTime);

// Where the player stands with each common offer.
struct OfferCommonProfileFixed : Record {
    RECORD(OfferCommonProfileFixed, (Map<String, Ref<OfferProfileData>>) allStates)

    OfferCommonInfo::OfferCommonState GetState(String type) const;
    int64_t GetEndTime(String type) const;
    void SetState(String type, OfferCommonInfo::OfferCommonState state);
    void SetEndTime(String type, int64_t endOfferTime);

private:
    Ref<OfferProfileData> Offer(const String& type);  // a new one isn't shown
};

}
