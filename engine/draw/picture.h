#pragma once
#include <vector>
#include "base/values/names.h"
#include "base/values/string.h"
#include "engine/draw/fonts.h"
#include "engine/draw/painter.h"

namespace Engine {

// A picture made of shapes and glyphs: a button, a badge, a card's frame, a chest. Files below content/pictures/
// hold them, a line for the picture and a line for each part:
//
//     button_green 200,96 stretches
//         box 0,0 200,90 round=28 fill=lime to=green edge=white width=4
//         symbol check 150,20 190,60 fill=white
//
// Points count from the lower left corner. A picture keeps its proportions; one that stretches keeps the
// distance of everything to the nearest side instead, so that a panel has the same corners at every size.
struct Picture {
    String name;
    Vector2 size;
    bool stretches = false;

    struct Part {
        enum Kind { Box, Symbol, Picture, Model } kind;
        Vector2 low, high;
        Paint paint;
        Engine::Symbol symbol;
        String name;      // of the picture or the model inside this one
        float turn = 0;   // degrees, counter-clockwise; a model turns about its vertical axis
    };
    std::vector<Part> parts;
};

// A model's name is a picture as well: of the model. None when there is neither.
const Picture* FindPicture(std::string_view name);

// The symbols of all pictures, and the letters of most texts, before the first screen full of them appears.
void DrawGlyphsAhead();

}
