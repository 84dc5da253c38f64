#pragma once
#include "base/values/enumeration.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

PLAIN_ENUM(TypeAspectRatio, Wide, Middle, LiteTall, Tall)

// The shape of the screen, by which some elements move. It may change at any time: Frame::onResize tells.
class DisplayResolutionController : public Object {
public:
    CLASS(DisplayResolutionController, Object)

    TypeAspectRatio typeAspectRatio() const;
    bool isSpecialTop() const;  // a notch of a known shape
};

}
