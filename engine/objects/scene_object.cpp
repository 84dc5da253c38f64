#include "engine/objects/scene_object.h"
#include <algorithm>
#include "engine/objects/life.h"
#include "engine/scenes/scenes.h"

namespace Engine {

SceneObject::SceneObject(String name) : name(std::move(name)) {}

SceneObject::~SceneObject() {
    for (auto* child : children) delete child;
}

void SceneObject::SetLayerOfTree(int layer) {
    this->layer = layer;
    for (auto* child : children) child->SetLayerOfTree(layer);
}

std::vector<SceneObject*> SceneObject::Children() const { return children; }

SceneObject* SceneObject::Child(int position) const {
    return position >= 0 && position < int(children.size()) ? children[position] : nullptr;
}

SceneObject* SceneObject::Child(std::string_view name) const {
    for (auto* child : children)
        if (child->name.Text() == name) return child;
    return nullptr;
}

SceneObject* SceneObject::Find(std::string_view path) const {
    auto slash = path.find('/');
    auto* child = Child(path.substr(0, slash));
    return child && slash != std::string_view::npos ? child->Find(path.substr(slash + 1)) : child;
}

std::string SceneObject::Path() const { return (parent ? parent->Path() : "") + "/" + name.Text(); }

bool SceneObject::IsBelow(const SceneObject* other) const {
    for (auto* one = this; one; one = one->parent)
        if (one == other) return true;
    return false;
}

std::vector<SceneObject*>& SceneObject::Siblings() { return parent ? parent->children : Scenes::Roots(*this); }

void SceneObject::Detach() {
    std::erase(Siblings(), this);
    parent = nullptr;
    HasMoved();
}

void SceneObject::SetParent(SceneObject* newParent, bool keepsPlaceInWorld) {
    if (newParent && newParent->IsBelow(this)) throw OperationException(name.Text() + " can't stand below itself");
    auto world = keepsPlaceInWorld ? World() : Placement();
    bool wasActive = isLive && IsActive();
    Detach();
    parent = newParent;
    Siblings().push_back(this);
    if (keepsPlaceInWorld) SetWorld(world);
    if (parent && parent->isLive && !isLive) Life::Enliven(*this);
    bool isActive = isLive && IsActive();
    if (isActive && !wasActive) Life::Appear(this);
    if (wasActive && !isActive) Life::Vanish(*this);
}

int SceneObject::Order() const {
    auto& all = const_cast<SceneObject*>(this)->Siblings();
    return int(std::find(all.begin(), all.end(), this) - all.begin());
}

void SceneObject::SetOrder(int order) {
    auto& all = Siblings();
    std::erase(all, this);
    all.insert(all.begin() + std::clamp(order, 0, int(all.size())), this);
}

bool SceneObject::IsActive() const {
    for (auto* one = this; one; one = one->parent)
        if (!one->isActiveSelf) return false;
    return !IsGone();
}

void SceneObject::SetActive(bool active) {
    if (isActiveSelf == active || IsGone()) return;
    bool wasActive = IsActive();
    isActiveSelf = active;
    if (!isLive || wasActive == IsActive()) return;
    if (active) Life::Appear(this);
    else Life::Vanish(*this);
}

Component* SceneObject::Attach(std::unique_ptr<Component> component) {
    auto* added = component.get();
    added->object = this;
    added->table = &added->Table();
    if (added->table->isWidget && !rectangle) {
        rectangle = std::make_unique<Rectangle>(*this);
        rectangle->SetLocalPosition({position.x, position.y});
        HasMoved();
    }
    components.push_back(std::move(component));
    if (isLive && IsActive()) Life::Appear(*added);
    return added;
}

std::vector<Component*> SceneObject::Components() const {
    std::vector<Component*> all;
    all.reserve(components.size());
    for (auto& component : components) all.push_back(component.get());
    return all;
}

Component* SceneObject::FindCallee(std::string_view operation) const {
    for (auto& component : components)
        if (component->table->FindCall(operation)) return component.get();
    return nullptr;
}

void SceneObject::CollectComponents(std::vector<Component*>& found, bool alsoInactive) const {
    if (!alsoInactive && !isActiveSelf) return;
    for (auto& component : components) found.push_back(component.get());
    for (auto* child : children) child->CollectComponents(found, alsoInactive);
}

void SceneObject::Keep() {
    if (isKept) return;
    if (parent) throw OperationException(name.Text() + " stands below another and can't be kept alone");
    std::erase(Siblings(), this);
    isKept = true;
    Siblings().push_back(this);
}

Vector3 SceneObject::LocalPosition() const {
    if (!rectangle) return position;
    auto place = rectangle->LocalPosition();
    return {place.x, place.y, position.z};
}

void SceneObject::SetLocalPosition(Vector3 place) {
    position = place;
    if (rectangle) rectangle->SetLocalPosition({place.x, place.y});
    HasMoved();
}

void SceneObject::SetLocalAngles(Vector3 degrees) {
    angles = {TurnedIntoCircle(degrees.x), TurnedIntoCircle(degrees.y), TurnedIntoCircle(degrees.z)};
    HasMoved();
}

void SceneObject::SetLocalScale(Vector3 factors) {
    scale = factors;
    HasMoved();
}

const Placement& SceneObject::World() const {
    if (isWorldKnown) return world;
    world = parent ? parent->World() * LocalPlacement() : LocalPlacement();
    isWorldKnown = !rectangle && (!parent || parent->isWorldKnown);
    return world;
}

void SceneObject::HasMoved() {
    if (!std::exchange(isWorldKnown, false)) return;
    for (auto* child : children) child->HasMoved();
}

void SceneObject::SetWorldPosition(Vector3 place) {
    SetLocalPosition(parent ? parent->World().Inverse().At(place) : place);
}

void SceneObject::SetWorld(const Placement& place) {
    auto local = parent ? parent->World().Inverse() * place : place;
    SetLocalPosition(local.origin);
    SetLocalAngles(local.Angles());
    SetLocalScale({local.right.Length(), local.up.Length(), local.forward.Length()});
}

// Below parents that aren't turned, angles stay exactly as they were set.
Rotation SceneObject::WorldRotation() const {
    auto above = parent ? parent->WorldRotation() : Rotation();
    return angles == Vector3() ? above : above * Rotation::FromAngles(angles);
}

void SceneObject::SetWorldRotation(Rotation rotation) {
    SetLocalAngles((parent ? parent->WorldRotation().Inverse() * rotation : rotation).Angles());
}

void SceneObject::TakePlacement(const SceneObject& other) {
    position = other.position;
    angles = other.angles;
    scale = other.scale;
    HasMoved();
}

void Destroy(SceneObject* object) {
    if (object) Life::Destroy(*object);
}

void Destroy(Component* component) {
    if (component) Life::Destroy(*component);
}

}
