#include "client/arena/battleparts/flight_arc.h"
#include "common/utils.h"
#include "engine/motion/tween.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

std::vector<Vector3> FlightArc::CalculateBezier(Vector3 from, Vector3 target, float arc) const {
    Vector3 top = {(from.x + target.x) / 2, arc, (from.z + target.z) / 2};
    std::vector<Vector3> path;
    for (int i = 0; i <= _countSegments; ++i)
        path.push_back(Utils::CalculateBezierPoint(float(i) / _countSegments, from, top, top, target));
    return path;
}

std::vector<float> FlightArc::SmoothTimes(const std::vector<Vector3>& path, float timeBulletFly) {
    size_t rising = 0;
    while (rising + 1 < path.size() && path[rising].y <= path[rising + 1].y) ++rising;
    size_t falling = path.size() - rising;
    float floor = timeBulletFly / falling * 0.25f;
    float rest = timeBulletFly / 2;
    std::vector<float> down;
    for (size_t left = falling; left > 0; --left) {
        float share = rest / left;
        if (share <= floor + 0.02f) {
            down.insert(down.end(), left, share);
            break;
        }
        down.push_back(left > 1 ? std::min(rest, 1.5f * share) : share);
        rest -= down.back();
    }
    std::vector<float> times;
    for (size_t i = rising; i-- > 0;) times.push_back(down[std::min(i, down.size() - 1)]);
    times.insert(times.end(), down.begin(), down.end());
    return times;
}

// One tween for the whole flight, so it never falls behind. The first point is where it begins, and takes its share
// of the time as well.
void FlightArc::Fly(SceneObject* go, Vector3 target, float arc, float timeBulletFly, std::function<void()> onComplete,
                    Options options) {
    auto path = CalculateBezier(go->WorldPosition(), target, arc);
    auto times = options.smoothingInMiddle ? SmoothTimes(path, timeBulletFly)
                                           : std::vector<float>(path.size(), timeBulletFly / path.size());
    if (options.lookToPoints) go->SetWorldRotation(Rotation::LookAlong(path[1] - path[0]));
    float total = 0;
    for (float& time : times) time = total += time;  // when it is there
    Tween::Start(go, total, [=, path = std::move(path), times = std::move(times)](float part, bool) {
        size_t next = std::lower_bound(times.begin(), times.end(), part * total) - times.begin();
        next = std::min(next, path.size() - 1);
        if (next == 0) return go->SetWorldPosition(path[0]);
        auto way = path[next] - path[next - 1];
        float began = times[next - 1], lasts = times[next] - began;
        auto share = [=](float time) { return lasts > 0 ? std::min(1.f, time / lasts) : 1; };
        go->SetWorldPosition(path[next - 1] + way * share(part * total - began));
        if (options.lookToPoints && way.Length() > 0.001f)  // it turns over bit by bit
            go->SetWorldRotation(Mix(go->WorldRotation(), Rotation::LookAlong(way), share(Clock::FrameTime())));
    }, {.onComplete = std::move(onComplete)});
}

}
