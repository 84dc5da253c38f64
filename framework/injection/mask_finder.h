#pragma once
#include <string_view>
#include "engine/objects/scene_object.h"

namespace Vantrel {

// Finds an object of the scene by its path: "Panel/Title" below any active Panel, "/Canvas/*/Title" from a top object
// on. "*" is the first active child. Throws a ContainerException that tells what is missing.
SceneObject* FindByMask(std::string_view path);

}
