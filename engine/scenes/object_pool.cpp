#include "engine/scenes/object_pool.h"
#include <deque>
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

struct Order {
    Link<const SceneObject> original;
    int count;
};
std::deque<Order> orders;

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
    for (auto& order : orders)
        if (order.original == &original) --order.count;  // the caller makes it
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
    if (original && pools.try_emplace(original).second) orders.push_back({original, count});
}

// All at once would make a long frame.
void ObjectPool::Run() {
    constexpr int InAFrame = 2;
    for (int i = 0; i < InAFrame && !orders.empty(); ++i) {
        auto& [original, count] = orders.front();
        if (original && count > 0) pools[original].push_back(MakeCopy(*original, Holder()));
        if (!original || --count <= 0) orders.pop_front();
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
    CancelCalls(*object);
    object->SetParent(Holder());
    auto origin = origins.find(object);
    if (origin == origins.end() || !origin->second.object) return Destroy(object);
    auto& waiting = pools[origin->second.original];
    if (std::find(waiting.begin(), waiting.end(), object) == waiting.end()) waiting.push_back(object);
}

void ObjectPool::Forget() {
    pools.clear();
    orders.clear();
    origins.clear();
}

}
