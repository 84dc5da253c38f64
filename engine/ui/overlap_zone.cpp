#include "engine/ui/overlap_zone.h"
#include <algorithm>
#include "engine/objects/life.h"

namespace Engine {

namespace {

struct Pair {
    OverlapZone *a, *b;
    bool operator==(const Pair&) const = default;
};
std::vector<OverlapZone*> zones;
std::vector<Pair> touching;

struct Box {
    Vector2 low, high;
};

Box BoxOf(const SceneObject& object) {
    auto place = object.World();
    auto a = object.rectangle->Low(), b = object.rectangle->High();
    auto from = place.At({a.x, a.y, 0}), to = place.At({b.x, b.y, 0});
    return {{std::min(from.x, to.x), std::min(from.y, to.y)}, {std::max(from.x, to.x), std::max(from.y, to.y)}};
}

bool Overlap(const OverlapZone& a, const OverlapZone& b) {
    auto one = BoxOf(*a.object), other = BoxOf(*b.object);
    return one.low.x < other.high.x && other.low.x < one.high.x && one.low.y < other.high.y && other.low.y < one.high.y;
}

void Tell(Link<SceneObject> whom, Link<SceneObject> of, void (IOverlap::*what)(SceneObject*)) {
    if (!whom || !of) return;
    for (auto* component : whom->Components())
        if (auto* listener = ComponentAs<IOverlap>(component))
            Life::Guard("An overlap", *component, [&] { (listener->*what)(of); });
}

}

void OverlapZone::OnEnabled() { zones.push_back(this); }

void OverlapZone::OnDisabled() {
    std::erase(zones, this);
    std::erase_if(touching, [&](auto& pair) { return pair.a == this || pair.b == this; });
}

void OverlapZone::RunAll() {
    if (zones.size() < 2) return;
    std::vector<Pair> begun, ended;
    for (size_t i = 0; i < zones.size(); ++i)
        for (size_t k = i + 1; k < zones.size(); ++k) {
            Pair pair{zones[i], zones[k]};
            auto known = std::find(touching.begin(), touching.end(), pair);
            bool isOver = Overlap(*pair.a, *pair.b);
            if (isOver && known == touching.end()) begun.push_back(pair);
            if (!isOver && known != touching.end()) ended.push_back(pair);
        }
    std::erase_if(touching, [&](auto& pair) { return std::find(ended.begin(), ended.end(), pair) != ended.end(); });
    touching.insert(touching.end(), begun.begin(), begun.end());
    auto tell = [](const std::vector<Pair>& pairs, void (IOverlap::*what)(SceneObject*)) {
        std::vector<std::pair<Link<SceneObject>, Link<SceneObject>>> sides;
        for (auto& pair : pairs) sides.push_back({pair.a->object, pair.b->object});
        for (auto& [a, b] : sides) {
            Tell(a, b, what);
            Tell(b, a, what);
        }
    };
    tell(ended, &IOverlap::OnOverlapEnd);
    tell(begun, &IOverlap::OnOverlapBegin);
}

}
