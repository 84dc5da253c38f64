#include "client/common/offers/common_offers.h"

namespace Kestrova::Client {

using State = OfferCommonInfo::OfferCommonState;

State OfferCommonProfileFixed::GetState(String type) const {
    auto offer = allStates.Get(type);
    return offer ? offer->currentState : State::DontShow;
}

int64_t OfferCommonProfileFixed::GetEndTime(String type) const {
    auto offer = allStates.Get(type);
    return offer ? offer->endOfferTime : 0;
}

void OfferCommonProfileFixed::SetState(String type, State state) { Offer(type)->currentState = state; }
void OfferCommonProfileFixed::SetEndTime(String type, int64_t time) { Offer(type)->endOfferTime = time; }

Ref<OfferProfileData> OfferCommonProfileFixed::Offer(const String& type) {
    allStates.AddIfMissed(type, New<OfferProfileData>(State::DontShow, 0));
    return allStates[type];
}

}
