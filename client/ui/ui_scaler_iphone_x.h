#pragma once
#include "client/common/display_resolution_controller.h"
#include "common/base_behaviour.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

// Lets a canvas that keeps its height on wide screens keep its width on tall ones, so that all of it is seen on both.
class UiScalerIphoneX : public BaseBehaviour {
public:
    CLASS(UiScalerIphoneX, BaseBehaviour)
    NEEDS((DisplayResolutionController*) displayResolutionController)

    void OnBegin() override {
        BuildUp();
        if (displayResolutionController->typeAspectRatio == TypeAspectRatio::Wide) return;
        Get<Canvas>()->match = 0;
        Get<Canvas>()->Fit();
    }
};

}
