#include "engine/ui/canvas_painter.h"
#include "engine/draw/painter.h"
#include "engine/effects/particle_system.h"

namespace Engine {

static Plane PlaneOf(const Placement& place) { return {place.origin, place.right, place.up}; }

void CanvasPainter::Show(Graphic& graphic, const Surroundings& where) {
    if (!where.isDrawn || where.tint.a <= 0) return;
    painter.SetPlane(PlaneOf(where.place));
    // A list of hundreds costs no more than what can be seen of it. Shadows reach beyond the rectangle.
    constexpr Vector2 margin = {60, 60};
    auto& rectangle = *graphic.object->rectangle;
    if (painter.IsCutAway(rectangle.Low() - margin, rectangle.High() + margin)) return;
    painter.tint = where.tint;
    painter.grey = graphic.material && graphic.material->shader == "grey" ? 1 : where.grey;
    Color usual = painter.side;
    if (graphic.material)
        if (auto side = graphic.material->colors.find("_Side"); side != graphic.material->colors.end())
            painter.side = side->second;
    graphic.Paint(painter);
    painter.tint = {}, painter.grey = 0, painter.side = usual;
}

void CanvasPainter::Show(ParticleSystem& particles, const Surroundings& where) {
    if (!where.isDrawn || where.tint.a <= 0) return;
    painter.tint = where.tint;
    particles.Paint(painter, where.place, {});
    painter.tint = {};
}

void CanvasPainter::BeginClip(SceneObject& object, const Surroundings& where) {
    painter.SetPlane(PlaneOf(where.place));
    painter.Cut(object.rectangle->Low(), object.rectangle->High());
}

void CanvasPainter::EndClip() { painter.Uncut(); }

}
