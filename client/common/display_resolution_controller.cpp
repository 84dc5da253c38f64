#include "client/common/display_resolution_controller.h"
#include <cmath>
#include "engine/outside/device.h"

namespace Kestrova::Client {

static float Ratio() {
    auto size = ThisDevice::ScreenSize();
    return size.y / size.x;
}

TypeAspectRatio DisplayResolutionController::typeAspectRatio() const {
    float ratio = Ratio();
    return ratio <= 1.8f   ? TypeAspectRatio::Wide
           : ratio < 2.0f  ? TypeAspectRatio::Middle
           : ratio < 2.12f ? TypeAspectRatio::LiteTall
                           : TypeAspectRatio::Tall;
}

bool DisplayResolutionController::isSpecialTop() const {
    return std::abs(Ratio() - 2.11f) < 0.01f || std::abs(Ratio() - 2.07f) < 0.01f;
}

}
