#pragma once
#include "engine/draw/model.h"
#include "engine/space/view_matrix.h"

namespace Engine {

// A view that looks down on a whole model, placed at the origin, and fills a square with it.
ViewMatrix ViewOf(const Model& model, const Placement& place);

}
