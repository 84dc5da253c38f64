/*
 * Changes from one scene to the next and holds the two lists of top objects. Load and
 * LoadInBackground just note a request; ChangeIfAsked takes it up, reads the file and passes the
 * tree to Change, which ends the old objects before it enlivens the new ones. Copies and new
 * objects take the same way into life, through Enter.
 */
#include "engine/scenes/scenes.h"
#include "engine/objects/life.h"
#include "engine/scenes/object_pool.h"
#include "engine/scenes/template_load.h"
#include "engine/scenes/tree_copy.h"

namespace Engine {

Event<> Scenes::onUnloaded, Scenes::onLoaded;

namespace {

std::vector<SceneObject*> keptObjects, sceneObjects;
String activeName = "";
String wanted;
std::shared_ptr<SceneLoad> background;
std::unique_ptr<TemplateLoad> reading;  // the file of that one

void EndObjects(const std::vector<SceneObject*>& objects) {
    // The active ones vanish before the first is destroyed, so what runs then still finds the
    // others.
    for (auto* object : objects)
        if (!object->IsGone() && object->IsActive()) Life::Vanish(*object);
    for (auto* object : objects) Destroy(object);
    Life::ReleaseDestroyed();
}

// What the last call-backs make, such as a new holder for pooled objects, ends as well.
void EndScene() {
    while (!sceneObjects.empty()) EndObjects(std::vector(sceneObjects));
    ObjectPool::Forget();
    // A background load that is still pending begins its file again after this.
    reading = nullptr;
}

}

// All of a scene's objects exist before the first of them wakes.
void Scenes::Change(const String& name, std::unique_ptr<Template> scene) {
    EndScene();
    onUnloaded();
    activeName = name;
    // Taken out of the template first, so that it no longer holds these objects when it ends with
    // this call.
    auto tops = std::exchange(scene->all.children, {});
    for (auto* top : tops) {
        top->parent = nullptr;
        sceneObjects.push_back(top);
        Life::Enliven(*top);
    }
    Life::Appear(tops);
    onLoaded();
}

void Scenes::Load(String name) {
    wanted = name;
    background = nullptr;  // or its scene would replace this one
}

std::shared_ptr<SceneLoad> Scenes::LoadInBackground(String name) {
    background = std::make_shared<SceneLoad>();
    background->name = name;
    // The half-read file doesn't know whose it is; without this, the next frame would go on with
    // it under the new name.
    reading = nullptr;
    return background;
}

String Scenes::ActiveName() { return activeName; }

// A wrong file leaves the old scene as it is.
bool Scenes::ChangeIfAsked() {
    std::unique_ptr<Template> scene;
    // Put back below while the file isn't finished. A load that throws is therefore not tried
    // again in the next frame.
    auto load = std::exchange(background, nullptr);
    if (load && !load->name.IsNull()) Life::Guard("Loading the scene", [&] {
        if (!reading) reading = std::make_unique<TemplateLoad>("scenes/" + load->name.Text());
        if (!reading->IsDone()) {
            reading->Continue();
            // The call that reads the last line still returns here, with progress 1; the scene
            // changes in the call after it.
            load->progress = reading->Progress();
            background = load;
            return;
        }
        wanted = load->name;
        scene = reading->Result();
    });
    if (wanted.IsNull()) return false;
    String name = std::exchange(wanted, {});
    Life::Guard("Loading the scene", [&] {
        if (!scene) scene = Template::ReadFile("scenes/" + name.Text());
        Change(name, std::move(scene));
    });
    return true;
}

SceneObject* Scenes::Enter(std::unique_ptr<SceneObject> tree, SceneObject* parent) {
    auto* object = tree.release();
    if (parent) {
        object->SetParent(parent);  // wakes it below a living parent
    } else {
        sceneObjects.push_back(object);
        Life::Enliven(*object);
        Life::Appear(object);
    }
    return object;
}

SceneObject* Scenes::Copy(const SceneObject& original, SceneObject* parent) {
    return Enter(CopyTree(original), parent);
}

SceneObject* Scenes::Make(String name, SceneObject* parent) {
    auto object = std::make_unique<SceneObject>(name);
    if (parent && parent->rectangle) {
        object->rectangle = std::make_unique<Rectangle>(*object);
        object->rectangle->Stretch(0, 0, 0, 0);
    }
    return Enter(std::move(object), parent);
}

std::vector<SceneObject*> Scenes::Tops() {
    auto tops = keptObjects;
    tops.insert(tops.end(), sceneObjects.begin(), sceneObjects.end());
    return tops;
}

bool Scenes::AnyTop(const std::function<bool(SceneObject&)>& test) {
    // Runs over the lists themselves, so the test must not add or remove a top object.
    for (auto* tops : {&keptObjects, &sceneObjects})
        for (auto* top : *tops)
            if (test(*top)) return true;
    return false;
}

void Scenes::EndAll(bool alsoLast) {
    EndScene();
    std::vector<SceneObject*> kept;
    // With false, objects marked endsLast live on until a call with true.
    for (auto* object : keptObjects)
        if (alsoLast || !object->endsLast) kept.push_back(object);
    EndObjects(kept);
}

void Scenes::ForgetRequests() {
    wanted = {};
    background = nullptr;
    activeName = "";
    onUnloaded = onLoaded = {};
}

std::vector<SceneObject*>& Scenes::Roots(const SceneObject& object) {
    static std::vector<SceneObject*> none;  // templates stand alone
    // Emptied at each call, so what was put in for one template isn't found by the next.
    none.clear();
    return object.isKept ? keptObjects : object.isLive ? sceneObjects : none;
}

}
