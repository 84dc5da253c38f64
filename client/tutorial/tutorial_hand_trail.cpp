#include "client/tutorial/tutorial_hand_trail.h"
#include <cmath>
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

static constexpr Vector3 Fingertip = {30, 10, 0};  // from the place of the hand

void TutorialHandTrail::Begin() {
    begin = parentObj->LocalPosition() + Fingertip;
    object->SetActive(true);
    OnFrame();
}

void TutorialHandTrail::OnFrame() { Stretch(*object, begin, parentObj->LocalPosition() + Fingertip); }

void TutorialHandTrail::Stretch(SceneObject& line, Vector3 from, Vector3 to) {
    auto way = to - from;
    line.SetLocalPosition(from);
    line.SetLocalAngles({0, 0, std::atan2(way.y, way.x) * 57.29578f});
    line.rectangle->SetSize({way.Length(), SizeOf(line).y});
}

}
