#pragma once
#include "client/common/display_resolution_controller.h"
#include "common/base_behaviour.h"
#include "engine/frame/frame.h"

namespace Kestrova::Client {

// Keeps the menu's screens and bars, and what lies between them, clear of a tall phone's notch and of the line below,
// by which one leaves the game.
class MenuMargins : public BaseBehaviour {
public:
    CLASS(MenuMargins, BaseBehaviour)
    NEEDS((DisplayResolutionController*) _displayResolutionController)

    void OnWake() override { BuildUp(); }
    void OnEnabled() override {
        Hear(Frame::onResize, &MenuMargins::Stretch);
        Stretch();
    }

private:
    void Stretch() {
        auto& room = *object->rectangle;
        auto shape = _displayResolutionController->typeAspectRatio();
        bool hasNotch = _displayResolutionController->isSpecialTop();
        if (shape == TypeAspectRatio::Tall) room.Stretch(0, 44, 0, 62);
        else if (shape == TypeAspectRatio::LiteTall) room.Stretch(0, 18, 0, hasNotch ? 42 : 18);
        else room.Stretch(0, 0, 0, 0);
    }
};

}
