#include "client/common/offers/sale_offers.h"
#include "base/log/log.h"

namespace Kestrova::Client {

using State = OfferSaleInfo::OfferSaleState;

int64_t OfferSaleProfileFixed::GetEndTime(String type) const {
    if (auto offer = allStates.Get(type)) return offer->endOfferTime;
    Log::Error("[GetEndTime] Time offer " + type + " is 0");
    return 0;
}

void OfferSaleProfileFixed::SetState(String type, State state) {
    if (auto offer = allStates.Get(type)) offer->currentState = state;
    else allStates.Add(type, New<OfferSaleProfileData>(state, 0, 0));
}

void OfferSaleProfileFixed::SetEndTime(String type, int64_t endOfferTime, int64_t endOfferShowFull) {
    if (auto offer = allStates.Get(type)) offer->endOfferTime = endOfferTime;
    else allStates.Add(type, New<OfferSaleProfileData>(State::ShowSmall, endOfferTime, endOfferShowFull));
}

}
