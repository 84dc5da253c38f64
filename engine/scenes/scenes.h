#pragma once
#include <memory>
#include <vector>
#include "base/values/event.h"
#include "engine/objects/scene_object.h"
#include "engine/scenes/template.h"

namespace Engine {

// A scene that is read while another still runs.
class SceneLoad {
public:
    float Progress() const { return progress; }  // 0 to 1

private:
    friend class Scenes;
    String name;
    float progress = 0;
};

// The one scene that runs, and the objects that outlive it. Scenes are files below content/scenes/.
class Scenes {
public:
    static void Load(String name);  // in the next frame; the last request wins
    static std::shared_ptr<SceneLoad> LoadInBackground(String name);
    static String ActiveName();

    static Event<> onUnloaded;  // all objects of the old scene are gone
    static Event<> onLoaded;    // the new ones are awake, none has begun

    // A living copy of a template or of a living object, with its own placement.
    static SceneObject* Copy(const SceneObject& original, SceneObject* parent = nullptr);
    // An empty object that lives. Below one of the interface it fills its parent, as in a file.
    static SceneObject* Make(String name, SceneObject* parent = nullptr);

    // Top objects: the kept ones first, then those of the scene.
    static std::vector<SceneObject*> Tops();
    static bool AnyTop(const std::function<bool(SceneObject&)>& test);  // in the same order, without a list of them

    // By the engine only
    static SceneObject* Enter(std::unique_ptr<SceneObject> tree, SceneObject* parent);  // from now on it lives
    static bool ChangeIfAsked();  // true when the scene is another now
    static void EndAll(bool alsoLast);
    static void ForgetRequests();
    static std::vector<SceneObject*>& Roots(const SceneObject& object);

private:
    static void Change(const String& name, std::unique_ptr<Template> scene);
};

}
