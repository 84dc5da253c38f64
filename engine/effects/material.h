#pragma once
#include <map>
#include "base/values/names.h"
#include "base/values/ref.h"
#include "base/values/string.h"
#include "base/values/vector2.h"
#include "engine/values/color.h"

namespace Engine {

struct Picture;

// How a surface is drawn, as named values that code sets and reads. Drawing knows these shaders: "" is the normal
// look, "grey" takes the colour out, "fog_mask" keeps the camera's fog open as far as "_Alpha" says. "_Color"
// multiplies all colours; with less than full opacity a model is see-through. "_Cover" lies over those of a model, as
// far as it is opaque. "_Side" is that of whom a model belongs to, also in pictures. "_BlendRangeText2" is how much
// snow lies on a model.
struct Material : Shared {
    String shader = "";
    int renderOrder = 0;  // of see-through things: higher ones lie over lower ones
    const Picture* picture = nullptr;  // "_Tex"
    std::map<std::string, float, std::less<>> numbers;
    std::map<std::string, Color, std::less<>> colors;
    std::map<std::string, Vector2, std::less<>> offsets;  // of a texture

    float Number(std::string_view name) const {
        auto found = numbers.find(name);
        return found == numbers.end() ? 0 : found->second;
    }
    void SetNumber(std::string_view name, float value) { numbers.insert_or_assign(std::string(name), value); }
    Color GetColor(std::string_view name) const {
        auto found = colors.find(name);
        return found == colors.end() ? Color() : found->second;
    }
    void SetColor(std::string_view name, Color value) { colors.insert_or_assign(std::string(name), value); }
};

// The one material of this name in content/style/materials. None when there is none.
Ref<Material> FindMaterial(std::string_view name);

}
