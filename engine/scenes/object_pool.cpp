#include "engine/scenes/object_pool.h"
#include <map>
#include "engine/scenes/tree_copy.h"

namespace Engine {

namespace {

std::map<const SceneObject*, std::vector<Link<SceneObject>>> pools;  // what waits, by its original
struct Origin {
    Link<SceneObject> object;  // tells it from a later one at the same address
    const SceneObject* original;
};
std::unordered_map<const SceneObject*, Origin> origins;  // of each object that a pool gave out

Link<SceneObject> holder;

SceneObject* Holder() {
    if (!holder) holder = Scenes::Make("ObjectPool");
    return holder;
}

SceneObject* MakeCopy(const SceneObject& original, SceneObject* parent) {
    auto copy = CopyTree(original);
    copy->SetActive(false);
    auto* object = Scenes::Enter(std::move(copy), parent);
    origins[object] = {object, &original};
    return object;
}

SceneObject* TakeFree(const SceneObject& original) {
    auto& waiting = pools[&original];
    while (!waiting.empty()) {
        auto object = waiting.back();
        waiting.pop_back();
        if (object) return object;  // somebody may have destroyed it meanwhile
    }
    return nullptr;
}

void CancelCalls(const SceneObject& tree) {
    for (auto& component : tree.ComponentList()) component->CancelCalls();
    for (auto* child : tree.ChildList()) CancelCalls(*child);
}

SceneObject* Place(const SceneObject& original, SceneObject* object, SceneObject* parent, const Vector3* at) {
    if (object) object->SetParent(parent);
    else object = MakeCopy(original, parent);
    object->TakePlacement(original);
    if (object->rectangle && original.rectangle) object->rectangle->Take(*original.rectangle);
    if (at) object->SetLocalPosition(*at);
    if (at && !parent) object->SetLocalAngles({});
    object->SetActive(true);
    return object;
}

}

void ObjectPool::Make(const SceneObject* original, int count) {
    if (!original || pools.contains(original)) return;
    auto& waiting = pools[original];
    for (int i = 0; i < count; ++i) waiting.push_back(MakeCopy(*original, Holder()));
}

SceneObject* ObjectPool::Take(const SceneObject& original, Vector3 worldPosition) {
    return Place(original, TakeFree(original), nullptr, &worldPosition);
}

SceneObject* ObjectPool::Take(const SceneObject& original, SceneObject* parent) {
    return Place(original, TakeFree(original), parent, nullptr);
}

SceneObject* ObjectPool::Take(const SceneObject& original, SceneObject* parent, Vector3 localPosition) {
    return Place(original, TakeFree(original), parent, &localPosition);
}

void ObjectPool::GiveBack(SceneObject* object) {
    if (!object || object->IsGone()) return;
    object->SetActive(false);
    CancelCalls(*object);
    object->SetParent(Holder());
    auto origin = origins.find(object);
    if (origin == origins.end() || !origin->second.object) return Destroy(object);
    auto& waiting = pools[origin->second.original];
    if (std::find(waiting.begin(), waiting.end(), object) == waiting.end()) waiting.push_back(object);
}

void ObjectPool::Forget() {
    pools.clear();
    origins.clear();
}

}
