#include "client/tutorial/tutorial_arrow.h"
#include <cmath>
#include "common/utils.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

void TutorialArrow::Show(const TutorialBuilder::Arrow& arrow, const String& words) {
    using enum TutorialBuilder::ArrowType;
    simple->SetActive(arrow.type == Simple);
    arrow45->SetActive(arrow.type == Arrow45);
    if (arrow.type == None) return;

    Follow(arrow.parent);
    SceneObject* shown = arrow.type == Simple ? simple : arrow45;
    shown->SetLocalAngles({0, 0, arrow.rotation});
    shown->SetWorldPosition(TutorialBuilder::InWorld(arrow.position, *shown, arrow.parent));
    if (arrow.type == Arrow45) return;

    text->text = words;
    bool isUpsideDown = std::abs(Utils::ClampAngle(arrow.rotation)) > 90;
    text->object->rectangle->anchoredPosition = {0, isUpsideDown ? -100.f : 100.f};
    text->object->SetLocalAngles({0, 0, isUpsideDown ? 180.f : 0});

    float angle = arrow.rotation * 3.14159265f / 180;
    Tween::StopAll(shown);
    MoveLocal(shown, shown->LocalPosition() + Vector3{std::cos(angle), std::sin(angle), 0} * 25, 1,
              {.loops = Tween::Endless, .goesBack = true});
}

}
