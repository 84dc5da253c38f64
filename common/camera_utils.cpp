#include "common/camera_utils.h"
#include <cmath>
#include "engine/outside/device.h"
#include "engine/scenes/find.h"
#include "engine/space/camera.h"

namespace Kestrova::Client {

Vector2 CameraUtils::GetGameSize() { return ThisDevice::ScreenSize(); }
float CameraUtils::PXToDP(float pixels) { return pixels / (ThisDevice::Dpi() / 160); }

Vector2 CameraUtils::GetCanvasPoint(Vector2 screenPoint, const Canvas* canvas) {
    return PointOn(canvas ? *canvas->object : *Link<SceneObject>(FindByTag("MainCanvas")), screenPoint);
}

Vector2 CameraUtils::GetCanvasPoint(const SceneObject& invoker, Vector2 screenPoint) {
    return PointOn(*invoker.Parent(), screenPoint);
}

Vector2 CameraUtils::GetScreenPosition(const Canvas& canvas, Vector3 worldPosition) {
    auto point = Link<Camera>(Camera::Main())->ToViewport(worldPosition);
    return {(point.x - 0.5f) * canvas.Size().x, (point.y - 0.5f) * canvas.Size().y};
}

Vector2 CameraUtils::BoundsToScreenSize(Vector3 center, Vector3 extents) {
    auto corner = [&](int side) {
        auto offset = Vector3{extents.x * float(side), -extents.y * float(side), extents.z};
        auto point = Link<Camera>(Camera::Main())->ToScreen(center + offset);
        return GetCanvasPoint({point.x, point.y});
    };
    auto size = corner(1) - corner(-1);
    return {std::abs(size.x), std::abs(size.y)};
}

Canvas* CameraUtils::GetCanvasByRenderMode(Canvas::Kind kind) {
    for (auto* canvas : FindAll<Canvas>())
        if (canvas->kind == kind) return canvas;
    return nullptr;
}

}
