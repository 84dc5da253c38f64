#include "client/tutorial/tutorial_hand_trail.h"
#include <cmath>
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

static constexpr Vector3 Fingertip = {30, 10, 0};  // from the place of the hand

void TutorialHandTrail::Begin() {
    begin = parentObj->LocalPosition() + Fingertip;
    object->SetLocalPosition(begin);
    object->SetActive(true);
    OnFrame();
}

void TutorialHandTrail::OnFrame() {
    auto way = parentObj->LocalPosition() + Fingertip - begin;
    object->SetLocalAngles({0, 0, std::atan2(way.y, way.x) * 57.29578f});
    object->rectangle->SetSize({way.Length(), SizeOf(*object).y});
}

}
