#pragma once
#include <string_view>
#include "engine/objects/scene_object.h"

namespace Vantrel {

// Both find an object of the scene or throw a ContainerException that tells what is missing.

// "Panel/Title" below any active Panel, "/Canvas/*/Title" from a top object on. "*" is the first active child.
SceneObject* FindByMask(std::string_view path);

// An active object by its name, or by its whole path: "Canvas/Panel/Title".
SceneObject* FindOrThrow(std::string_view path);

}
