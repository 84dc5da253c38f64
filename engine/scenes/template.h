#pragma once
#include <memory>
#include "engine/objects/scene_object.h"

namespace Engine {

// A tree of objects from a content file. It never wakes but can be read; Scenes::Copy makes living copies.
// content/README.md tells how the files are written.
class Template {
public:
    // The file below content/, read when first asked for. A wrong one throws with the file, the line and
    // what was expected.
    static const Template& Get(std::string_view path);
    static bool Exists(std::string_view path);
    // A scene's tree is needed only once, so it lives itself instead of a copy.
    static std::unique_ptr<Template> ReadFile(std::string_view path);
    // The same from a text, for tests.
    static std::unique_ptr<Template> Read(std::string_view text, std::string place = "text");

    const SceneObject& Top() const;  // of a file with one top object
    std::unique_ptr<SceneObject> TakeTop();  // instead of a copy, when nobody needs another
    const SceneObject& All() const { return all; }

private:
    friend class Scenes;
    friend class TemplateReader;
    SceneObject all;
};

}
