#include "common/extensions/children.h"

namespace Kestrova::Client {

template <class Test> static void DestroyChildrenIf(SceneObject& object, int firstIndex, Test test) {
    auto children = object.Children();
    for (size_t i = firstIndex; i < children.size(); ++i)
        if (test(children[i]->name)) Destroy(children[i]);
}

void DestroyChildren(SceneObject& object, int firstIndex, std::string_view exception) {
    DestroyChildrenIf(object, firstIndex,
                      [&](const String& name) { return exception.empty() || !name.Contains(exception); });
}

void DestroyChildrenNamed(SceneObject& object, std::string_view wanted, int firstIndex) {
    DestroyChildrenIf(object, firstIndex, [&](const String& name) { return name.Text() == wanted; });
}

SceneObject* FindChildRecursively(const SceneObject& object, std::string_view name) {
    if (auto* child = object.Child(name)) return child;
    for (auto* child : object.Children())
        if (auto* found = FindChildRecursively(*child, name)) return found;
    return nullptr;
}

bool HasChild(const SceneObject& object, std::string_view partOfName) {
    for (auto* child : object.Children())
        if (child->name.Contains(partOfName)) return true;
    return false;
}

}
