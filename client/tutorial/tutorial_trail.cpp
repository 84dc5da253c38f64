#include "client/tutorial/tutorial_trail.h"
#include <cmath>
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

constexpr Vector3 Fingertip = {30, 10, 0};  // from the place of the hand

void TutorialTrail::Begin() {
    begin = parentObj->LocalPosition() + Fingertip;
    object->SetActive(true);
    OnFrame();
}

void TutorialTrail::OnFrame() { Stretch(*object, begin, parentObj->LocalPosition() + Fingertip); }

void TutorialTrail::Stretch(SceneObject& line, Vector3 from, Vector3 to) {
    auto way = to - from;
    line.SetLocalPosition(from);
    line.SetLocalAngles({0, 0, std::atan2(way.y, way.x) * 57.29578f});
    line.rectangle->SetSize({way.Length(), SizeOf(line).y});
}

}
