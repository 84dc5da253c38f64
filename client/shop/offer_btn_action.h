#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// A button of the shop's special offers.
class OfferBtnAction : public BaseBehaviour {
public:
    CLASS(OfferBtnAction, BaseBehaviour)

    virtual void SetActive(bool isActive) { object->SetActive(isActive); }
    virtual void UpdateClk([[maybe_unused]] std::function<void()> action) {}
};

}
