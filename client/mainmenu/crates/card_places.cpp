#include "client/mainmenu/crates/card_places.h"
#include <algorithm>

namespace Kestrova::Client {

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

std::vector<CardPlace> CardPlaces(int count, float spacing, Vantrel::Vector2 middleOffset, CardRows rows) {
    float half = spacing / 2, x = middleOffset.x, y = middleOffset.y;
    auto [single, top, bottom] = rows;
    switch (count) {
        case 1: return {{{0, single}}};
        case 2: return {{{-half, single}}, {{half, single}}};
        case 3: return {{{-spacing, single}}, {{x, y}}, {{spacing, single}}};
        case 4: return {{{-half, top}}, {{half, top}}, {{-half, bottom}}, {{half, bottom}}};
        case 5: return {{{-half, top}}, {{half, top}}, {{-spacing, bottom}}, {{x, y + bottom}}, {{spacing, bottom}}};
        case 6: return {{{-spacing, top}}, {{x, y + top}}, {{spacing, top}},
                        {{-spacing, bottom}}, {{x, y + bottom}}, {{spacing, bottom}}};
        default: return Rows(count);
    }
}

}
