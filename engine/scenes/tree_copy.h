#pragma once
#include <memory>
#include <unordered_map>
#include "engine/objects/scene_object.h"

namespace Engine {

// Which copy stands for which original, so that references within a tree point into the copy.
struct Copies {
    std::unordered_map<const Mortal*, Mortal*> copyOf;

    template <class T> Link<T> Of(const Link<T>& original) const {
        T* target = original.Get();
        auto found = copyOf.find(target);
        return found == copyOf.end() ? original : Link<T>(dynamic_cast<T*>(found->second));
    }
};

// Components of the top object whose class is a base of one in the list become that one.
std::unique_ptr<SceneObject> CopyTree(const SceneObject& original, const std::vector<const ClassTable*>& derived = {});

}
