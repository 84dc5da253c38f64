#pragma once
#include "engine/motion/tween.h"
#include "engine/objects/scene_object.h"

namespace Engine {

// Motions that the game needs often. Each returns its tween.

inline Ref<Tween> Move(SceneObject* object, Vector3 worldPosition, float seconds, TweenOptions options = {}) {
    return Tween::Between(object, [=] { return object->WorldPosition(); },
                          [=](Vector3 place) { object->SetWorldPosition(place); }, worldPosition, seconds,
                          std::move(options));
}
inline Ref<Tween> MoveLocal(SceneObject* object, Vector3 position, float seconds, TweenOptions options = {}) {
    return Tween::Between(object, [=] { return object->LocalPosition(); },
                          [=](Vector3 place) { object->SetLocalPosition(place); }, position, seconds,
                          std::move(options));
}
inline Ref<Tween> MoveAnchored(SceneObject* object, Vector2 position, float seconds, TweenOptions options = {}) {
    return Tween::To(object, object->rectangle->anchoredPosition, position, seconds, std::move(options));
}
inline Ref<Tween> Resize(SceneObject* object, Vector2 size, float seconds, TweenOptions options = {}) {
    return Tween::Between(object, [=] { return object->rectangle->Size(); },
                          [=](Vector2 now) { object->rectangle->SetSize(now); }, size, seconds, std::move(options));
}
inline Ref<Tween> ScaleTo(SceneObject* object, float scale, float seconds, TweenOptions options = {}) {
    return Tween::Between(object, [=] { return object->LocalScale(); },
                          [=](Vector3 now) { object->SetLocalScale(now); }, Vector3{scale, scale, scale}, seconds,
                          std::move(options));
}
inline Ref<Tween> Turn(SceneObject* object, Vector3 angles, float seconds, TweenOptions options = {}) {
    return Tween::Between(object, [=] { return object->LocalAngles(); },
                          [=](Vector3 now) { object->SetLocalAngles(now); }, angles, seconds, std::move(options));
}
Ref<Tween> FollowPath(SceneObject* object, std::vector<Vector3> localPoints, float seconds, TweenOptions options = {});
// Swing to one side, to the other and so on, less and less, and end as they began.
Ref<Tween> ShakeTurn(SceneObject* object, Vector3 angles, float seconds, int swings, TweenOptions options = {});
Ref<Tween> PunchScale(SceneObject* object, Vector3 way, float seconds, int swings, TweenOptions options = {});

// The opacity of a group, or of something to see.
template <class Widget> Ref<Tween> Fade(Widget* widget, float opacity, float seconds, TweenOptions options = {}) {
    if constexpr (requires { widget->opacity; })
        return Tween::To(widget, widget->opacity, opacity, seconds, std::move(options));
    else return Tween::To(widget, widget->color.a, opacity, seconds, std::move(options));
}

}
