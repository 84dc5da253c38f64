#include "engine/motion/moves.h"

namespace Engine {

// At an even speed along the lines between the points.
Ref<Tween> FollowPath(SceneObject* object, std::vector<Vector3> points, float seconds, TweenOptions options) {
    return Tween::Start(object, seconds, [=, length = 0.f](float part, bool begins) mutable {
        if (begins) {
            points.insert(points.begin(), object->LocalPosition());
            for (size_t i = 1; i < points.size(); ++i) length += (points[i] - points[i - 1]).Length();
        }
        float left = length * part;
        for (size_t i = 1; i < points.size(); ++i) {
            auto way = points[i] - points[i - 1];
            float step = way.Length();
            if (left <= step && step > 0) return object->SetLocalPosition(points[i - 1] + way * (left / step));
            left -= step;
        }
        object->SetLocalPosition(points.back());
    }, std::move(options));
}

// Nothing is left of it at the end.
static float Swing(float part, int swings) { return part == 1 ? 0 : std::sin(part * 3.1415927f * swings) * (1 - part); }

Ref<Tween> ShakeTurn(SceneObject* object, Vector3 angles, float seconds, int swings, TweenOptions options) {
    return Tween::Start(object, seconds, [=, home = Vector3()](float part, bool begins) mutable {
        if (begins) home = object->LocalAngles();
        object->SetLocalAngles(home + angles * Swing(part, swings));
    }, std::move(options));
}

Ref<Tween> PunchScale(SceneObject* object, Vector3 way, float seconds, int swings, TweenOptions options) {
    return Tween::Start(object, seconds, [=, home = Vector3()](float part, bool begins) mutable {
        if (begins) home = object->LocalScale();
        object->SetLocalScale(home + way * Swing(part, swings));
    }, std::move(options));
}

}
