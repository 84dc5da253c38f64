#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// A small window beside what was pressed, with an arrow that points at it. Pressed again, it closes.
class PopupCommonWindow : public WindowBehaviour {
public:
    CLASS(PopupCommonWindow, WindowBehaviour)
    MEMBER_PLAIN_ENUM(Position, Up, Down, Right, Left)
    MEMBER_PLAIN_ENUM(TagType, Straight, Angle)

    struct TagSettings : Shared {  // of the arrow
        TagType type = {};
        Vector3 angle;
        Vector2 offset;
    };

    void Show(SceneObject* /*rect*/, Position, Ref<TagSettings>) {}
};

}
