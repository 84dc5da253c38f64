#pragma once
#include "base/values/enumeration.h"
#include "engine/objects/class_table.h"
#include "framework/injection/dependent.h"

namespace Kestrova::Client {

PLAIN_ENUM(TypeAspectRatio, Wide, Middle, LiteTall, Tall)
constexpr float BelowTheNotch = 44;  // how much lower the top of a battle begins on a tall phone
constexpr float AboveTheEdge = 46;   // and how much higher the hand lies

// The shape of the screen, by which some elements move.
class DisplayResolutionController : public Object, public IDependent {
public:
    CLASS(DisplayResolutionController, Object)

    TypeAspectRatio typeAspectRatio = TypeAspectRatio::Wide;
    bool isSpecialTop = false;  // a notch of a known shape

    void OnInjected() override;
};

}
