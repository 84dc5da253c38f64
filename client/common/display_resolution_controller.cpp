#include "client/common/display_resolution_controller.h"
#include <cmath>
#include "engine/outside/device.h"

namespace Kestrova::Client {

void DisplayResolutionController::OnInjected() {
    auto size = ThisDevice::ScreenSize();
    float ratio = size.y / size.x;
    typeAspectRatio = ratio <= 1.8f   ? TypeAspectRatio::Wide
                      : ratio < 2.0f  ? TypeAspectRatio::Middle
                      : ratio < 2.12f ? TypeAspectRatio::LiteTall
                                      : TypeAspectRatio::Tall;
    isSpecialTop = std::abs(ratio - 2.11f) < 0.01f || std::abs(ratio - 2.07f) < 0.01f;
}

}
