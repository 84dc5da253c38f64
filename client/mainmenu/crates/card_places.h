#pragma once
#include <vector>
#include "base/values/vector2.h"

namespace Kestrova::Client {

struct CardPlace {
    Vantrel::Vector2 at;
    float scale = 1;
};

struct CardRows {
    float single = 147, top = 216, bottom = -70;  // how high they lie
};

// Where so many cards lie, in their order: up to six in a pattern of their own, more in rows of four smaller ones.
// middleOffset moves the middle one of three.
std::vector<CardPlace> CardPlaces(int count, float spacing, Vantrel::Vector2 middleOffset, CardRows rows = {});

}
