#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// A small window beside what was pressed, with an arrow that points at it. Shown there again, it closes.
class PopupCommonWindow : public WindowBehaviour {
public:
    CLASS(PopupCommonWindow, WindowBehaviour)
    MEMBER_PLAIN_ENUM(Position, Up, Down, Right, Left)  // of the window, as seen from its target
    MEMBER_PLAIN_ENUM(TagType, Straight, Angle)
    NEEDS((Reference<class LockAdditionalPanel>) _lockPanel)
    FIELDS(
        (Link<SceneObject>) popupRect,    // what moves, with all that is to be seen
        (Link<SceneObject>) gridRect,     // its body, as large as its content
        (Link<SceneObject>) tagRect,      // its arrow, ...
        (Link<SceneObject>) tagStraight,  // ... which has two looks
        (Link<SceneObject>) tagAngle,
        (Link<Button>) back,              // all around it
        (float, 5) margin,                // to the target and to the border of the screen
        (float, 6.2f) tagInset,           // how far the arrow reaches into the body
        (float) corner)                   // of the body, where no arrow can be

    struct TagSettings : Shared {
        TagSettings() = default;
        TagSettings(TagType type, Vector3 angle, Vector2 offset) : type(type), angle(angle), offset(offset) {}

        TagType type = TagType::Straight;
        Vector3 angle;  // of the arrow's picture
        Vector2 offset;
    };

    using WindowBehaviour::Show;
    void Show(SceneObject* rect, Position position, Ref<TagSettings> tagSettings);
    void Hide() override;

    void Init() override;

private:
    struct Box {
        Vector2 middle, size;
    };

    Routine Open(Link<SceneObject> rect, Position position, Ref<TagSettings> tagSettings);
    void PlaceAt(const SceneObject& rect, Position position, const TagSettings& tagSettings);
    Box BoxOf(const SceneObject& rect) const;
    Vector2 GetOffsetByPositionType(Position position, Vector2 rectSize) const;
    Vector2 GetFinalPositionByScreen(Vector2 place) const;
    void SetTagPosition(Vector2 target, Position position);
    void SetTagIcon(const TagSettings& tagSettings);

    Link<SceneObject> _currentTarget;
    Vector2 straightRest, angleRest;
};

}
