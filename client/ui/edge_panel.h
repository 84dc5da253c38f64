#pragma once
#include "client/common/display_resolution_controller.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Lies near the upper or lower edge of the screen. On tall phones it keeps further away from it, clear of the notch and
// of the line by which one leaves the game.
class EdgePanel : public BaseBehaviour {
public:
    CLASS(EdgePanel, BaseBehaviour)
    NEEDS((DisplayResolutionController*) _displayResolutionController)
    FIELDS(
        (float) tall,                                       // how much higher it lies there
        (TypeAspectRatio, TypeAspectRatio::LiteTall) from,  // which screens are tall: this shape and narrower ones
        (bool) waits)                                       // beyond the edge, until it slides in

    void SlideIn(float seconds, float delay = 0);

    void OnWake() override;
    void OnEnabled() override;

private:
    float Height() const;
    void Place();

    float _designed = 0;
};

}
