#pragma once
#include "engine/objects/scene_object.h"

namespace Kestrova::Client {

// Destroys the direct children from this position on, but for those whose name contains the exception.
void DestroyChildren(SceneObject& object, int firstIndex = 0, std::string_view exception = {});
// Only those that are called exactly so.
void DestroyChildrenNamed(SceneObject& object, std::string_view name, int firstIndex = 0);

// Looks at all direct children before it looks below the first of them, so the nearest one is not always found.
SceneObject* FindChildRecursively(const SceneObject& object, std::string_view name);
bool HasChild(const SceneObject& object, std::string_view partOfName);
inline bool HasChild(const SceneObject& object, const SceneObject& child) { return child.Parent() == &object; }

}
