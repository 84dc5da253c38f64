#include "common/data/common_offers.h"

namespace Kestrova::Client {

using CommonState = OfferCommonInfo::OfferCommonState;

CommonState OfferCommonProfileFixed::GetState(String type) const {
    auto offer = allStates.Get(type);
    return offer ? offer->currentState : CommonState::DontShow;
}

int64_t OfferCommonProfileFixed::GetEndTime(String type) const {
    auto offer = allStates.Get(type);
    return offer ? offer->endOfferTime : 0;
}

void OfferCommonProfileFixed::SetState(String type, CommonState state) { Offer(type)->currentState = state; }
void OfferCommonProfileFixed::SetEndTime(String type, int64_t time) { Offer(type)->endOfferTime = time; }

Ref<OfferProfileData> OfferCommonProfileFixed::Offer(const String& type) {
    allStates.AddIfMissed(type, New<OfferProfileData>(CommonState::DontShow, 0));
    return allStates[type];
}

}
