#include "engine/scenes/object_pool.h"
#include <map>
#include "engine/scenes/find.h"
#include "engine/scenes/tree_copy.h"

namespace Engine {

namespace {

struct Pool {
    std::vector<Link<SceneObject>> waiting;
};
std::map<const SceneObject*, Pool> pools;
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

void EndWithScene() {
    static bool isListening = false;
    if (std::exchange(isListening, true)) return;
    Scenes::onUnloaded.Add([] {
        pools.clear();
        origins.clear();
        isListening = false;
    });
}

SceneObject* TakeFree(const SceneObject& original) {
    EndWithScene();
    auto& waiting = pools[&original].waiting;
    while (!waiting.empty()) {
        auto object = waiting.back();
        waiting.pop_back();
        if (object) return object;  // somebody may have destroyed it meanwhile
    }
    return nullptr;
}

SceneObject* Place(const SceneObject& original, SceneObject* object, SceneObject* parent, const Vector3* at) {
    if (!object) {
        auto copy = CopyTree(original);
        copy->SetActive(false);
        object = Scenes::Enter(std::move(copy), parent);
        origins[object] = {object, &original};
    }
    object->SetParent(parent);
    object->TakePlacement(original);
    if (object->rectangle && original.rectangle) object->rectangle->Take(*original.rectangle);
    if (at) object->SetLocalPosition(*at);
    if (at && !parent) object->SetLocalAngles({});
    object->SetActive(true);
    return object;
}

}

void ObjectPool::Make(const SceneObject* original, int count) {
    EndWithScene();
    if (!original || pools.contains(original)) return;
    auto& pool = pools[original];
    for (int i = 0; i < count; ++i) {
        auto copy = CopyTree(*original);
        copy->SetActive(false);
        auto* object = copy.release();
        object->SetParent(Holder());
        origins[object] = {object, original};
        pool.waiting.push_back(object);
    }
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
    for (auto* component : object->GetAllBelow<Component>(true)) component->CancelCalls();
    object->SetParent(Holder());
    auto origin = origins.find(object);
    if (origin == origins.end() || !origin->second.object) return Destroy(object);
    auto& waiting = pools[origin->second.original].waiting;
    if (std::find(waiting.begin(), waiting.end(), object) == waiting.end()) waiting.push_back(object);
}

}
