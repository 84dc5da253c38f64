#include "engine/draw/model.h"
#include <algorithm>
#include <unordered_map>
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
    if (!part.hasSideColor) part.color = line.ReadColor("color", part.color);
    line.CheckNamesRead();

    auto& place = part.place;
    auto reach = [](float a, float b, float c) { return (std::abs(a) + std::abs(b) + std::abs(c)) / 2; };
    Vector3 half = {reach(place.right.x, place.up.x, place.forward.x), reach(place.right.y, place.up.y, place.forward.y),
                    reach(place.right.z, place.up.z, place.forward.z)};
    Vector3 low = middle - half, high = middle + half;
    if (model.parts.empty()) model.low = low, model.high = high;
    model.low = {std::min(model.low.x, low.x), std::min(model.low.y, low.y), std::min(model.low.z, low.z)};
    model.high = {std::max(model.high.x, high.x), std::max(model.high.y, high.y), std::max(model.high.z, high.z)};
    model.parts.push_back(part);
}

static std::unordered_map<std::string, Model> ReadModels() {
    std::unordered_map<std::string, Model> models;
    Model* model = nullptr;
    for (auto& line : ReadContentLines("models")) {
        if (line.isIndented) {
            if (!model) line.Fail("a part without a model");
            ReadPart(line, *model);
            continue;
        }
        model = &models[line.words[0]];
        if (!model->name.IsNull()) line.Fail("a second model '" + line.words[0] + "'");
        model->name = line.words[0];
        // A model may build on another: its parts come first.
        if (auto base = line.Find("like")) {
            auto found = models.find(*base);
            if (found == models.end() || found->second.name.IsNull()) line.Fail("no model '" + *base + "' stands above");
            *model = found->second;
            model->name = line.words[0];
        }
        line.CheckNamesRead();
    }
    return models;
}

const Model* FindModel(std::string_view name) {
    static const auto models = ReadModels();
    auto found = models.find(std::string(name));
    return found == models.end() ? nullptr : &found->second;
}

}
