#pragma once
#include "engine/ui/graphic.h"

namespace Engine {

// Brings to paper what a canvas shows.
class CanvasPainter : public CanvasVisitor {
public:
    explicit CanvasPainter(Painter& painter) : painter(painter) {}

    void Show(Graphic& graphic, const Surroundings& where) override;
    void Show(ParticleSystem& particles, const Surroundings& where) override;
    void BeginClip(SceneObject& object, const Surroundings& where) override;
    void EndClip() override;

private:
    Painter& painter;
};

}
