#include "engine/effects/material.h"
#include "engine/draw/picture.h"
#include "engine/values/content_lines.h"

namespace Engine {

static std::map<std::string, Ref<Material>, std::less<>> ReadMaterials() {
    std::map<std::string, Ref<Material>, std::less<>> materials;
    for (auto& line : ReadContentLines("style/materials")) {
        auto& material = materials[line.words[0]];
        if (material) line.Fail("a second material '" + line.words[0] + "'");
        material = New<Material>();
        material->shader = line.Find("shader").value_or("");
        material->renderOrder = int(line.Number("order", 0));
        auto picture = line.Find("_Tex");
        if (picture && !(material->picture = FindPicture(*picture))) line.Fail("no picture '" + *picture + "'");
        for (auto& [name, text] : line.Others()) {  // the values that its shader reads
            Color color;
            if (TryParse(text, color)) material->SetColor(name, color);
            else material->SetNumber(name, line.Number(name, 0));
        }
    }
    return materials;
}

Ref<Material> FindMaterial(std::string_view name) {
    static auto& materials = *new auto(ReadMaterials());
    auto found = materials.find(name);
    return found == materials.end() ? nullptr : found->second;
}

}
