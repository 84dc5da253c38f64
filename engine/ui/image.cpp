#include "engine/ui/image.h"
#include "engine/draw/picture.h"

namespace Engine {

void Image::Show(const Picture* picture) {
    this->picture = picture;
    SetEnabled(picture);
}

void Image::SetNativeSize() {
    if (picture) object->rectangle->SetSize(picture->size);
}

void Image::Paint(Painter& painter) const {
    Vector2 low = object->rectangle->Low(), high = object->rectangle->High(), size = high - low;
    float part = std::clamp(fill, 0.f, 1.f);
    if (part == 0) return;
    if (part < 1 && fillsTo == Fill::Clockwise) painter.Sweep((low + high) * 0.5f, part);
    else if (part < 1) {
        Vector2 from = low, to = high;
        if (fillsTo == Fill::Right) to.x = low.x + size.x * part;
        if (fillsTo == Fill::Left) from.x = high.x - size.x * part;
        if (fillsTo == Fill::Up) to.y = low.y + size.y * part;
        if (fillsTo == Fill::Down) from.y = high.y - size.y * part;
        painter.Cut(from, to);
    }
    if (picture && outline > 0) painter.DrawOutline(*picture, low, high, outline, outlineColor);
    Color before = painter.tint;
    painter.tint = painter.tint * color;
    if (picture) painter.Draw(*picture, low, high);
    else painter.Box(low, high, {});
    painter.tint = before;
    if (part < 1 && fillsTo == Fill::Clockwise) painter.Sweep({}, 1);
    else if (part < 1) painter.Uncut();
}

}
