#include "framework/input/input_3d.h"
#include "engine/space/camera.h"

namespace Vantrel {

Touch3D Input3D::TouchOf(const Finger& finger, const RayHit& hit) const {
    for (auto& old : touches)
        if (old.finger.id == finger.id) return {finger, old.finger, hit, false, finger.phase == Finger::Up};
    return {finger, {}, hit, true, false};
}

void Input3D::Update() {
    input.Update();
    std::vector<Touch3D> now;
    if (auto* camera = Camera::Main())
        for (auto& finger : input.Touches())
            for (auto& hit : CastRayThrough(camera->RayThrough(finger.position))) now.push_back(TouchOf(finger, hit));
    touches = std::move(now);
    if (!notifiesTouchedObjects) return;
    for (auto& touch : std::vector(touches)) {
        Link<Collider> collider = touch.hit.collider;  // an earlier catcher may have destroyed it
        if (!collider) continue;
        for (auto* catcher : collider->object->GetAll<IInputCatcher>()) catcher->WasHitted(touch);
    }
}

}
