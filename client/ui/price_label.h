#pragma once
#include "engine/ui/text.h"

namespace Kestrova::Client {

// In red if the player can't pay it
inline void ShowPrice(Text& label, int price, int owned) {
    label.text = std::to_string(price);
    label.color = owned >= price ? Color{1, 1, 1, 1} : Color{1, 0, 0, 1};
}

}
