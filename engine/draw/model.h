#pragma once
#include <vector>
#include "base/values/names.h"
#include "base/values/string.h"
#include "engine/space/placement.h"
#include "engine/values/color.h"

namespace Engine {

enum class Solid { Box, Cylinder, Wedge, Sphere };

// A thing of the battlefield, built like a toy from a few rigid parts. Files below content/models/ hold them,
// a line for the model and a line for each part: its middle, its size, its colour.
//
//     tank
//         box 0,4,0 14,5,22 color=side
//         cylinder 0,9,-1 10,4,10 color=side top=0.8
//         shade 18,26
//
// z points forward. A part whose colour is "side" takes that of its owner, friend or enemy. `top` narrows a
// part towards its upper end, `turn` gives its angles. A wedge rises from its front to its back. `shade` is the
// soft dark spot on the ground. `links=yes` marks a part as a chain, which can run (ModelLook::run).
// "tank like=tank_hull,tank_turret" puts models together.
struct Model {
    String name;
    struct Part {
        Solid solid;
        Placement place;
        float top = 1;
        Color color;
        bool hasSideColor = false, hasLinks = false;
    };
    std::vector<Part> parts;
    float shadeWidth = 0, shadeLength = 0;
};

// None when no file has it.
const Model* FindModel(std::string_view name);

}
