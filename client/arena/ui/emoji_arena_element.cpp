#include "client/arena/ui/emoji_arena_element.h"
#include "engine/space/camera.h"

namespace Kestrova::Client {

void EmojiArenaElement::InitTransform(WarringGroup side, bool shouldMirror) {
    if (side == WarringGroup::None) return;
    bool isPlayer = side == WarringGroup::Player;
    object->SetLocalPosition(object->LocalPosition() + (isPlayer ? playerPlace : enemyPlace));
    object->SetLocalScale({size, size, 1});
    if (!isPlayer && shouldMirror) Turn();
}

bool EmojiArenaElement::CheckIsInScreenBounds() const {
    auto* camera = Camera::Main();
    if (!camera) return true;
    auto low = object->rectangle->Low(), high = object->rectangle->High();
    float left = camera->ToViewport(object->World().At({low.x, low.y, 0})).x;
    float right = camera->ToViewport(object->World().At({high.x, low.y, 0})).x;
    return std::min(left, right) >= 0 && std::max(left, right) <= 1;
}

void EmojiArenaElement::MirrorElement(bool shouldRotate) {
    auto place = object->LocalPosition();
    object->SetLocalPosition({-place.x, place.y, place.z});
    if (shouldRotate) Turn();
}

void EmojiArenaElement::Turn() {
    auto angles = object->LocalAngles();
    object->SetLocalAngles({angles.x, angles.y + 180, angles.z});
}

}
