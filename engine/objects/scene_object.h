#pragma once
#include <memory>
#include <vector>
#include "engine/objects/component.h"
#include "engine/objects/rectangle.h"
#include "engine/space/placement.h"
#include "engine/space/rotation.h"

namespace Engine {

// A thing in a scene: a place in a tree, and components that make it do something.
// A destroyed object is gone for everybody at once; only its components' last call-back and its memory wait
// for the end of the frame.
class SceneObject : public Mortal {
public:
    explicit SceneObject(String name = "");
    ~SceneObject();

    String name;
    String tag;
    int layer = 0;
    void SetLayerOfTree(int layer);

    // The tree. Lists are copies: walk them while the tree changes.
    SceneObject* Parent() const { return parent; }
    std::vector<SceneObject*> Children() const;
    const std::vector<SceneObject*>& ChildList() const { return children; }  // itself, for walks that change nothing
    int ChildCount() const { return int(children.size()); }
    SceneObject* Child(int position) const;          // none outside the list
    SceneObject* Child(std::string_view name) const; // a direct child, also an inactive one
    SceneObject* Find(std::string_view path) const;  // "Panel/Title"
    bool IsBelow(const SceneObject* other) const;    // or the same
    std::string Path() const;                        // "/Canvas/Panel/Title"
    void SetParent(SceneObject* parent, bool keepsPlaceInWorld = false);
    int Order() const;                               // among its siblings, 0 first
    void SetOrder(int order);                        // past the end is last

    bool IsActiveSelf() const { return isActiveSelf; }
    bool IsActive() const;  // and all above it
    void SetActive(bool active);

    // Components, by class, base class or interface
    template <class T> T* Add() { return static_cast<T*>(Attach(std::unique_ptr<Component>(new T))); }
    Component* Attach(std::unique_ptr<Component> component);
    std::vector<Component*> Components() const;
    const std::vector<std::unique_ptr<Component>>& ComponentList() const { return components; }
    template <class T> T* Get() const {
        for (auto& component : components)
            if (auto* match = ComponentAs<T>(component.get())) return match;
        return nullptr;
    }
    template <class T> std::vector<T*> GetAll() const { return Matching<T>(Components()); }
    Component* FindCallee(std::string_view operation) const;  // that lists it under CALLS, or none
    // On this object, then below it depth first
    template <class T> T* GetBelow(bool alsoInactive = false) const {
        if (!alsoInactive && !isActiveSelf) return nullptr;
        if (auto* match = Get<T>()) return match;
        for (auto* child : children)
            if (auto* match = child->GetBelow<T>(alsoInactive)) return match;
        return nullptr;
    }
    template <class T> std::vector<T*> GetAllBelow(bool alsoInactive = false) const {
        std::vector<Component*> found;
        CollectComponents(found, alsoInactive);
        return Matching<T>(found);
    }
    template <class T> T* GetAbove() const {
        for (auto* one = this; one; one = one->parent)
            if (auto* match = one->Get<T>()) return match;
        return nullptr;
    }

    // Placement below the parent. Angles are degrees, turn about z, then x, then y, and read back as set.
    Vector3 LocalPosition() const;
    void SetLocalPosition(Vector3 position);
    Vector3 LocalAngles() const { return angles; }
    void SetLocalAngles(Vector3 degrees);
    Vector3 LocalScale() const { return scale; }
    void SetLocalScale(Vector3 factors);
    Placement LocalPlacement() const { return Placement::Of(LocalPosition(), angles, scale); }
    // Placement in the world. It is kept until something moves, but not on a canvas: there it follows from sizes too.
    const Placement& World() const;
    Vector3 WorldPosition() const { return World().origin; }
    void SetWorldPosition(Vector3 position);
    void SetWorld(const Placement& place);
    Rotation WorldRotation() const;
    void SetWorldRotation(Rotation rotation);

    void TakePlacement(const SceneObject& other);

    std::unique_ptr<Rectangle> rectangle;  // of an object of the interface, else none

    // Survives scene changes; only for an object without a parent.
    void Keep();
    bool isKept = false;
    bool endsLast = false;  // when the program quits

private:
    friend class Life;
    friend class Scenes;
    friend class Template;

    template <class T> static std::vector<T*> Matching(const std::vector<Component*>& components) {
        std::vector<T*> matches;
        for (auto* component : components)
            if (auto* match = ComponentAs<T>(component)) matches.push_back(match);
        return matches;
    }
    void CollectComponents(std::vector<Component*>& found, bool alsoInactive) const;
    std::vector<SceneObject*>& Siblings();
    void Detach();
    void HasMoved();

    SceneObject* parent = nullptr;
    std::vector<SceneObject*> children;
    std::vector<std::unique_ptr<Component>> components;
    Vector3 position, angles, scale = {1, 1, 1};
    mutable Placement world;
    mutable bool isWorldKnown = false;  // only while that of its parent is
    bool isActiveSelf = true;
    bool isLive = false;  // unlike a template, which never wakes but can be read
};

void Destroy(SceneObject* object);
void Destroy(Component* component);

template <class T> T* Component::Get() const { return object->Get<T>(); }
template <class T> T* Component::GetBelow(bool alsoInactive) const { return object->GetBelow<T>(alsoInactive); }

}
