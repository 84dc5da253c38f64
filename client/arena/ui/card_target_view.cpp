#include "client/arena/ui/card_target_view.h"
#include "engine/space/collider.h"

namespace Kestrova::Client {

constexpr float AboveRoofs = 60;  // towards the camera, so that no roof hides it

void CardTargetView::Show(float radius) {
    object->SetLocalScale({2 * radius, 2 * radius, 1});
    isShowing = true;
}

void CardTargetView::Hide() {
    object->SetLocalScale({});
    isShowing = false;
}

void CardTargetView::OnDrag(Vector2 pointer) {
    auto hit = isShowing ? CastRayFromScreen(pointer) : std::nullopt;
    if (hit) object->SetWorldPosition(Camera::Main()->RayThrough(pointer).At(hit->distance - AboveRoofs));
}

}
