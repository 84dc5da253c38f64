#include "client/arena/ui/mobil_points_fly.h"
#include "common/utils.h"
#include "engine/motion/tween.h"
#include "engine/scenes/object_pool.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

constexpr float ArcHeight = 100, Spread = 30;
constexpr int PointsOnBar = 10;  // so many fly at once, at most

// Each part of the way takes the same time, however long it is.
void MobilPoints::Fly(List<Vector2> points, std::optional<float> time, std::function<void()> onEndFly) {
    auto way = points.Copy();
    auto aside = Vector2{Random::Range(-Spread, Spread), Random::Range(-Spread, Spread)};
    way.Insert(0, object->rectangle->anchoredPosition + aside);
    Tween::Start(this, time.value_or(Random::Range(0.7f, 1.4f)), [=, this](float part, bool) {
        float at = part * float(way.Count() - 1);
        int from = std::min(int(at), way.Count() - 2);
        object->rectangle->anchoredPosition = way[from] + (way[from + 1] - way[from]) * (at - float(from));
    }, {.onComplete = std::move(onEndFly)});
}

void MobilPointsFly::Init() { ObjectPool::Make(&pointsFlyPrf->Top(), PointsOnBar); }

void MobilPointsFly::FlyArc(const Flight& flight) {
    Launch(flight, Utils::CalculateBezier(flight.startPos, flight.endPos, ArcHeight));
}

void MobilPointsFly::Fly(const Flight& flight) { Launch(flight, {flight.endPos}); }

void MobilPointsFly::Launch(const Flight& flight, List<Vector2> way) {
    auto arrived = std::make_shared<int>(0);
    int count = std::min(flight.countToFly, PointsOnBar);
    for (int i = 0; i < count; ++i) {
        auto* icon = ObjectPool::Take(pointsFlyPrf->Top(), showFlyPoint);
        icon->rectangle->anchoredPosition = flight.startPos;
        auto* point = icon->Get<MobilPoints>();
        auto end = [=, this] {
            DoAfterDelay(flight.timeDelayRecycle, [=] { ObjectPool::GiveBack(icon); });
            if (flight.funcEndOnePart) flight.funcEndOnePart();
            if (++*arrived == count && flight.funcEndAll) flight.funcEndAll();
        };
        DoAfterDelay(flight.timeDelayFly, [=] { point->Fly(way, flight.time, end); });
    }
}

}
