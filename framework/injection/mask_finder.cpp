#include "framework/injection/mask_finder.h"
#include "engine/scenes/find.h"
#include "framework/injection/container.h"

namespace Vantrel {

static std::vector<std::string> SplitPath(std::string_view path) {
    std::vector<std::string> names(1);
    for (char c : path) {
        if (c == '/') names.emplace_back();
        else names.back() += c;
    }
    return names;
}

[[noreturn]] static void ThrowMissing(const std::string& path) {
    throw ContainerException("Can't find game object \"" + path + "\"");
}

static SceneObject* FirstActiveChild(const SceneObject& object) {
    for (auto* child : object.Children())
        if (child->IsActive()) return child;
    return nullptr;
}

SceneObject* FindByMask(std::string_view path) {
    bool fromTop = path.starts_with('/');
    auto names = SplitPath(path.substr(fromTop));
    for (auto& name : names)
        if (name.empty()) throw ContainerException("Invalid path: " + std::string(path));
    if (names[0] == "*") throw ContainerException("Path can't start with symbol \"*\"!");

    SceneObject* found = nullptr;
    ForActiveObjects([&](SceneObject& object) {
        if (object.name.Text() == names[0] && !(fromTop && object.Parent())) found = &object;
        return found != nullptr;
    });
    if (!found) ThrowMissing((fromTop ? "/" : "") + names[0]);
    for (size_t i = 1; i < names.size(); ++i) {
        auto* next = names[i] == "*" ? FirstActiveChild(*found) : found->Child(names[i]);
        if (!next) ThrowMissing(found->Path() + "/" + names[i]);
        found = next;
    }
    return found;
}

SceneObject* FindOrThrow(std::string_view path) {
    auto* found = path.find('/') == path.npos ? FindByName(path) : FindByPath(path.substr(path.starts_with('/')));
    if (!found) ThrowMissing(std::string(path));
    return found;
}

}
