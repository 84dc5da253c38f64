#include "engine/scenes/find.h"

namespace Engine {

// Look-ups change nothing, so the lists themselves are walked.
static bool Walk(SceneObject& object, const std::function<bool(SceneObject&)>& visit) {
    if (!object.IsActiveSelf() || object.IsGone()) return false;
    if (visit(object)) return true;
    for (auto* child : object.ChildList())
        if (Walk(*child, visit)) return true;
    return false;
}

void ForActiveObjects(const std::function<bool(SceneObject&)>& visit) {
    Scenes::AnyTop([&](auto& top) { return Walk(top, visit); });
}

template <class Test> static SceneObject* First(Test test) {
    SceneObject* found = nullptr;
    ForActiveObjects([&](SceneObject& object) {
        if (test(object)) found = &object;
        return found != nullptr;
    });
    return found;
}

SceneObject* FindByName(std::string_view name) {
    return First([&](auto& object) { return object.name.Text() == name; });
}

SceneObject* FindByPath(std::string_view path) {
    auto slash = path.find('/');
    for (auto* top : Scenes::Tops()) {
        if (top->name.Text() != path.substr(0, slash)) continue;
        auto* found = slash == std::string_view::npos ? top : top->Find(path.substr(slash + 1));
        if (found && found->IsActive()) return found;
    }
    return nullptr;
}

SceneObject* FindByTag(std::string_view tag) {
    return First([&](auto& object) { return object.tag.Text() == tag; });
}

}
