#pragma once
#include <functional>
#include <vector>
#include "engine/objects/scene_object.h"

namespace Kestrova::Client {

// A projectile's flight over an arc, whose top is at a given height above the world's ground.
class FlightArc {
public:
    explicit FlightArc(int countSegments = 14) : _countSegments(countSegments) {}

    struct Options {
        bool lookToPoints = false;       // turn along the way
        bool smoothingInMiddle = false;  // slower around the top
    };
    void Fly(SceneObject* go, Vector3 target, float arc, float timeBulletFly, std::function<void()> onComplete,
             Options options);

    std::vector<Vector3> CalculateBezier(Vector3 from, Vector3 target, float arc) const;
    // The seconds to each point of the path. The way down takes half of them, and the way up mirrors it.
    static std::vector<float> SmoothTimes(const std::vector<Vector3>& path, float timeBulletFly);

private:
    int _countSegments;
};

}
