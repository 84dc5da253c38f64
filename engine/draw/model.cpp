#include "engine/draw/model.h"
#include <algorithm>
#include <sstream>
#include <map>
#include "engine/values/content_lines.h"

namespace Engine {

static Solid ReadSolid(const ContentLine& line) {
    auto& name = line.words[0];
    if (name == "box") return Solid::Box;
    if (name == "cylinder") return Solid::Cylinder;
    if (name == "wedge") return Solid::Wedge;
    if (name == "sphere") return Solid::Sphere;
    line.Fail("expected box, cylinder, wedge, sphere or shade, not '" + name + "'");
}

static Vector3 ReadPoint(const ContentLine& line, size_t position, const char* what) {
    auto numbers = line.Numbers(position, what, 3);
    return {numbers[0], numbers[1], numbers[2]};
}

static Vector3 ReadAngles(const ContentLine& line) {
    auto text = line.Find("turn");
    if (!text) return {};
    return ReadPoint(ContentLine(line.place, *text), 0, "turn");
}

// A model may be made of others, such as a tank of its hull and its turret.
static void Include(const Model& other, Model& model) {
    model.parts.insert(model.parts.end(), other.parts.begin(), other.parts.end());
    model.shadeWidth = std::max(model.shadeWidth, other.shadeWidth);
    model.shadeLength = std::max(model.shadeLength, other.shadeLength);
}

static void ReadPart(const ContentLine& line, Model& model) {
    if (line.words[0] == "shade") {
        auto size = line.Point(1, "the shade's width and length");
        model.shadeWidth = size.x;
        model.shadeLength = size.y;
        return;
    }
    Model::Part part;
    part.solid = ReadSolid(line);
    Vector3 middle = ReadPoint(line, 1, "the middle"), size = ReadPoint(line, 2, "the size");
    part.place = Placement::Of(middle, ReadAngles(line), size);
    part.top = line.Number("top", 1);
    part.hasSideColor = line.Find("color") == "side";
    part.hasLinks = line.Find("links") == "yes";
    if (!part.hasSideColor) part.color = line.ReadColor("color", part.color);
    model.parts.push_back(part);
}

using Models = std::map<std::string, Model, std::less<>>;

static Models ReadModels() {
    Models models;
    Model* model = nullptr;
    for (auto& line : ReadContentLines("models")) {
        if (line.isIndented) {
            if (!model) line.Fail("a part without a model");
            ReadPart(line, *model);
            line.CheckNamesRead();
            continue;
        }
        model = &models[line.words[0]];
        if (!model->name.IsNull()) line.Fail("a second model '" + line.words[0] + "'");
        model->name = line.words[0];
        std::istringstream bases(line.Find("like").value_or(""));
        for (std::string base; std::getline(bases, base, ',');) {
            auto found = models.find(base);
            if (found == models.end()) line.Fail("no model '" + base + "' stands above");
            Include(found->second, *model);
        }
        line.CheckNamesRead();
    }
    return models;
}

const Model* FindModel(std::string_view name) {
    static const auto models = ReadModels();
    auto found = models.find(name);
    return found == models.end() ? nullptr : &found->second;
}

}
