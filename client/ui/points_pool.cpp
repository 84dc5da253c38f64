#include "client/ui/points_pool.h"
#include "base/text/format.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

void PointsPool::Fill(const Template& icon, int count, SceneObject* rest, Points::Action onEndFly) {
    for (int i = 0; i < count; ++i) {
        auto* copy = Scenes::Copy(icon.Top(), rest);
        copy->name = Format("{0}_{1}", icon.Top().name, i);
        icons.push_back(copy->Get<Points>());
        icons.back()->Init(onEndFly, [rest](SceneObject* point) { point->SetParent(rest); });
    }
}

Points* PointsPool::Take() {
    for (auto* point : icons)
        if (!point->isFly && !std::ranges::count(inFly, point)) return inFly.emplace_back(point);
    return nullptr;
}

bool PointsPool::Land(Points* point) {
    std::erase(inFly, point);
    return inFly.empty();
}

}
