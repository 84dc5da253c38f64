#pragma once
#include "engine/scenes/scenes.h"

namespace Engine {

// Looks for what is active in the running scene, in scene order; kept objects come first. A disabled component counts.

// Until it answers true. The visitor may not change the scene.
void ForActiveObjects(const std::function<bool(SceneObject&)>& visit);

// By class, base class or interface
template <class T> void FindAll(std::vector<T*>& found) {  // in a list that is used again in each frame
    found.clear();
    ForActiveObjects([&](SceneObject& object) {
        for (auto& component : object.ComponentList())
            if (auto* match = ComponentAs<T>(component.get())) found.push_back(match);
        return false;
    });
}
template <class T> std::vector<T*> FindAll() {
    std::vector<T*> found;
    FindAll(found);
    return found;
}
template <class T> T* FindFirst() {
    T* found = nullptr;
    ForActiveObjects([&](SceneObject& object) { return (found = object.Get<T>()) != nullptr; });
    return found;
}

SceneObject* FindByName(std::string_view name);
SceneObject* FindByPath(std::string_view path);  // "Canvas/Menu/Top"
SceneObject* FindByTag(std::string_view tag);

}
