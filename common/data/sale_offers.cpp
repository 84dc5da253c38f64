#include "common/data/sale_offers.h"
#include "base/log/log.h"

namespace Kestrova::Client {

using SaleState = OfferSaleInfo::OfferSaleState;

int64_t OfferSaleProfileFixed::GetEndTime(String type) const {
    if (auto offer = allStates.Get(type)) return offer->endOfferTime;
    Log::Error("[GetEndTime] Time offer " + type + " is 0");
    return 0;
}

void OfferSaleProfileFixed::SetState(String type, SaleState state) {
    if (auto offer = allStates.Get(type)) offer->currentState = state;
    else allStates.Add(type, New<OfferSaleProfileData>(state, 0, 0));
}

void OfferSaleProfileFixed::SetEndTime(String type, int64_t endOfferTime, int64_t endOfferShowFull) {
    if (auto offer = allStates.Get(type)) offer->endOfferTime = endOfferTime;
    else allStates.Add(type, New<OfferSaleProfileData>(SaleState::ShowSmall, endOfferTime, endOfferShowFull));
}

}
