#include "client/arena/battleparts/lock_rotation.h"
#include "engine/space/camera.h"
#include "engine/space/rotation.h"

namespace Kestrova::Client {

void LockRotation::OnFrame() {
    if (inXZAxis && inXZAxisChangeY)
        return object->SetLocalAngles({euler.x, object->LocalAngles().y + euler.y, euler.z});
    if (!toCamera) return object->SetWorldRotation(Rotation::FromAngles(euler));
    auto* camera = Camera::Main();
    if (!camera) return;
    auto view = camera->object->WorldRotation();
    if (inXZAxis) view = Rotation::FromAngles({euler.x, view.Angles().y + euler.y, euler.z});
    object->SetWorldRotation(view);
}

}
