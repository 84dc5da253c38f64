#include "client/ui/edge_panel.h"
#include "engine/frame/frame.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

void EdgePanel::OnWake() {
    BuildUp();
    _designed = object->rectangle->anchoredPosition.y;
}

void EdgePanel::OnEnabled() {
    Hear(Frame::onResize, &EdgePanel::Place);
    Place();
}

float EdgePanel::Height() const {
    return _designed + (_displayResolutionController->typeAspectRatio() >= from ? tall : 0);
}

void EdgePanel::Place() {
    Tween::StopAll(object);
    object->rectangle->anchoredPosition.y = waits ? -Height() : Height();
}

void EdgePanel::SlideIn(float seconds, float delay) {
    waits = false;
    MoveAnchored(object, {object->rectangle->anchoredPosition.x, Height()}, seconds, {.delay = delay});
}

}
