#pragma once
#include "engine/scenes/scenes.h"

namespace Engine {

// Keeps used objects for the next who needs a copy of the same template. Pools end with the scene.
// Taking one places it as the template stands and activates it; what else was changed about it stays.
class ObjectPool {
public:
    // Copies that somebody will soon need, a few in each of the next frames. A second time changes nothing.
    static void Make(const SceneObject* original, int count);
    static SceneObject* Take(const SceneObject& original, Vector3 worldPosition);
    static SceneObject* Take(const SceneObject& original, SceneObject* parent);
    static SceneObject* Take(const SceneObject& original, SceneObject* parent, Vector3 localPosition);
    static void GiveBack(SceneObject* object);

    static void Run();     // in each frame
    static void Forget();  // by the scene that ends
};

}
