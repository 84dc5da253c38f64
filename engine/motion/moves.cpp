#include "engine/motion/moves.h"
#include "engine/values/random.h"

namespace Engine {

Ref<Tween> TurnAboutY(SceneObject* object, float angle, float seconds, TweenOptions options) {
    return Tween::Start(object, seconds, [=, from = 0.f, way = 0.f](float part, bool begins) mutable {
        if (begins) {
            from = object->LocalAngles().y;
            way = std::remainder(angle - from, 360.f);
        }
        auto angles = object->LocalAngles();
        object->SetLocalAngles({angles.x, part == 1 ? angle : from + way * part, angles.z});
    }, std::move(options));
}

// At an even speed along the lines between the points.
Ref<Tween> FollowPath(SceneObject* object, std::vector<Vector3> points, float seconds, TweenOptions options) {
    return Tween::Start(object, seconds, [=, length = 0.f](float part, bool begins) mutable {
        if (begins) {
            points.insert(points.begin(), object->WorldPosition());
            for (size_t i = 1; i < points.size(); ++i) length += (points[i] - points[i - 1]).Length();
        }
        float left = length * part;
        for (size_t i = 1; i < points.size(); ++i) {
            auto way = points[i] - points[i - 1];
            float step = way.Length();
            if (left <= step && step > 0) return object->SetWorldPosition(points[i - 1] + way * (left / step));
            left -= step;
        }
        object->SetWorldPosition(points.back());
    }, std::move(options));
}

static Ref<Tween> About(SceneObject* object, float seconds, std::function<Vector3(float)> offset,
                        TweenOptions options) {
    return Tween::Start(object, seconds, [=, home = Vector3()](float part, bool begins) mutable {
        if (begins) home = object->LocalPosition();
        object->SetLocalPosition(part == 1 ? home : home + offset(part));
    }, std::move(options));
}

Ref<Tween> Shake(SceneObject* object, Vector3 strength, float seconds, TweenOptions options) {
    return About(object, seconds, [=](float part) {
        float fade = 1 - part;
        return Vector3{strength.x * Random::Range(-fade, fade), strength.y * Random::Range(-fade, fade),
                       strength.z * Random::Range(-fade, fade)};
    }, std::move(options));
}

Ref<Tween> Punch(SceneObject* object, Vector3 way, float seconds, TweenOptions options) {
    return About(object, seconds, [=](float part) { return way * (std::sin(part * 9.424778f) * (1 - part)); },
                 std::move(options));
}

}
