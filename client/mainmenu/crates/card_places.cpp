#include "client/mainmenu/crates/card_places.h"
#include <algorithm>

namespace Kestrova::Client {

constexpr float OneRow = 147, Top = 216, Bottom = -70;

// More than three of them are smaller, or they would cover what else has come.
static std::vector<CardPlace> Rows(int count) {
    constexpr int perRow = 4;
    constexpr float middle = 110;
    int rows = (count + perRow - 1) / perRow;
    float size = rows > 3 ? 2.8f / rows : 1, width = 136 * size, height = 207.6f * size;
    std::vector<CardPlace> places;
    for (int i = 0; i < count; ++i) {
        int row = i / perRow, inRow = std::min(count - row * perRow, perRow);
        places.push_back({{i % perRow * width - (inRow - 1) * width / 2, middle + ((rows - 1) / 2.f - row) * height},
                          0.8f * size});
    }
    return places;
}

std::vector<CardPlace> CardPlaces(int count, float spacing, Vantrel::Vector2 middleOffset) {
    float half = spacing / 2, x = middleOffset.x, y = middleOffset.y;
    switch (count) {
        case 1: return {{{0, OneRow}}};
        case 2: return {{{-half, OneRow}}, {{half, OneRow}}};
        case 3: return {{{-spacing, OneRow}}, {{x, y}}, {{spacing, OneRow}}};
        case 4: return {{{-half, Top}}, {{half, Top}}, {{-half, Bottom}}, {{half, Bottom}}};
        case 5: return {{{-half, Top}}, {{half, Top}}, {{-spacing, Bottom}}, {{x, y + Bottom}}, {{spacing, Bottom}}};
        case 6: return {{{-spacing, Top}}, {{x, y + Top}}, {{spacing, Top}},
                        {{-spacing, Bottom}}, {{x, y + Bottom}}, {{spacing, Bottom}}};
        default: return Rows(count);
    }
}

}
