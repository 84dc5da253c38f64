#pragma once
#include "common/base_behaviour.h"
#include "engine/frame/frame.h"
#include "engine/ui/canvas.h"
#include "engine/window/screen.h"

namespace Kestrova::Client {

// Lets a canvas that keeps its height on wide screens keep its width on tall ones, so that all of it is seen on both.
class UiScalerIphoneX : public BaseBehaviour {
public:
    CLASS(UiScalerIphoneX, BaseBehaviour)
    static constexpr int order = Canvas::order + 1;  // who lies on the canvas finds its size when he wakes

    void OnEnabled() override {
        Hear(Frame::onResize, &UiScalerIphoneX::Scale);
        Scale();
    }

private:
    void Scale() {
        auto& canvas = *Get<Canvas>();
        bool isTall = Screen::size.y / Screen::size.x > canvas.reference.y / canvas.reference.x;
        canvas.match = isTall ? 0 : 1;
        canvas.Fit();
    }
};

}
