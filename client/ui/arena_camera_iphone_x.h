#pragma once
#include "base/values/list.h"
#include "client/common/display_resolution_controller.h"
#include "common/base_behaviour.h"
#include "engine/space/camera.h"

namespace Kestrova::Client {

// On a tall phone a battle's cameras see more, so that the arena keeps its whole width.
class ArenaCameraIphoneX : public BaseBehaviour {
public:
    CLASS(ArenaCameraIphoneX, BaseBehaviour)
    NEEDS((DisplayResolutionController*) _displayResolutionController)
    FIELDS((List<Link<Camera>>) cameras, (float, 184) size)

    void OnBegin() override {
        BuildUp();
        if (_displayResolutionController->typeAspectRatio() == TypeAspectRatio::Wide) return;
        for (auto& camera : cameras) camera->size = size;
    }
};

}
