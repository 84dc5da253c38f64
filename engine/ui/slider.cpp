#include "engine/ui/slider.h"
#include <algorithm>
#include <cmath>
#include "engine/ui/canvas.h"

namespace Engine {

void Slider::OnWake() {
    value = std::clamp(start, low, std::max(low, high));
    Show();
}

void Slider::SetValue(float wanted) {
    if (isWhole) wanted = std::round(wanted);
    wanted = std::clamp(wanted, low, std::max(low, high));
    if (wanted == value) return;
    value = wanted;
    Show();
    onChange(value);
}

void Slider::SetLimits(float newLow, float newHigh) {
    low = newLow;
    high = newHigh;
    SetValue(value);
    Show();
}

void Slider::Follow(PointerEvent* event) {
    if (!event || !CanBeUsed()) return;
    auto point = PointOn(*object, event->position) - object->rectangle->Low();
    auto size = SizeOf(*object);
    float part = isUpright ? point.y / size.y : point.x / size.x;
    SetValue(low + (high - low) * part);
}

void Slider::Show() {
    float part = high > low ? (value - low) / (high - low) : 0;
    auto place = [&](SceneObject* shown, float from) {
        if (!shown || !shown->rectangle) return;
        auto& rectangle = *shown->rectangle;
        (isUpright ? rectangle.anchorMin.y : rectangle.anchorMin.x) = from;
        (isUpright ? rectangle.anchorMax.y : rectangle.anchorMax.x) = part;
    };
    place(fill, 0);
    place(handle, part);
}

}
