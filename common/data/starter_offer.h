#pragma once
#include "common/data/chest.h"
#include "common/data/offer.h"

namespace Kestrova::Client {

struct OfferStarterRewards : Record {
    RECORD(OfferStarterRewards,
        (String) packNameId,
        (List<String>) emojiIdPacks,
        (ChestType) chestType,
        (Ref<ChestData>) chestData)
    RETIRED(2)
};

MESSAGE(OfferStarterData,
    (Map<String, Ref<OfferStarterRewards>>) offerStarterRewards,  // by the name of their OfferType
    (int64_t) liveTime,
    (int64_t) cooldown,
    (int64_t) timeShowFull);

// The two packs offered to a new player.
MESSAGE(OfferStarterParams, (Ref<OfferStarterData>) offerStarterData);

struct OfferStarterProfileFixed : Record {
    RECORD(OfferStarterProfileFixed,
        (OfferStarterInfo::OfferStarterState) offerStarterState,
        (int64_t) endOfferTime,
        (int64_t) endOfferShowFull)  // until then the offer may open in its big window
    RETIRED(1)
    KEPT((Map<String, bool>) allStates)  // packs bought in this session
};

}
