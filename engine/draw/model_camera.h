#pragma once
#include "engine/draw/model.h"

namespace Engine {

// What turns space into the screen: four columns of four, as OpenGL takes them.
struct ViewMatrix {
    float columns[16];
};

// A view that looks down on a whole model, placed at the origin, and fills a square with it.
ViewMatrix ViewOf(const Model& model, const Placement& place);

}
