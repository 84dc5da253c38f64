#include "engine/space/billboard.h"
#include "engine/space/camera.h"

namespace Engine {

static std::vector<Billboard*> billboards;

void Billboard::OnEnabled() { billboards.push_back(this); }
void Billboard::OnDisabled() { std::erase(billboards, this); }

void Billboard::RunAll() {
    auto* camera = billboards.empty() ? nullptr : Camera::Main();
    if (!camera) return;
    auto rotation = camera->object->WorldRotation();
    auto angles = rotation.Angles();
    for (auto* billboard : billboards) {
        auto* above = billboard->object->Parent();
        bool isAboveTurned = above && above->WorldRotation() != Rotation();  // hardly ever, which saves time
        if (isAboveTurned) billboard->object->SetWorldRotation(rotation);
        else billboard->object->SetLocalAngles(angles);
    }
}

}
