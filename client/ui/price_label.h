#pragma once
#include "engine/draw/picture.h"
#include "engine/objects/scene_object.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// In red if the player can't pay it
inline void ShowPrice(Text& label, int price, int owned) {
    label.text = std::to_string(price);
    label.color = owned >= price ? Color{1, 1, 1, 1} : Color{1, 0, 0, 1};
}

// For a button that costs something at one time and nothing at another
inline void ColorForPrice(const SceneObject& button, bool hasPrice) {
    button.Get<Image>()->picture = FindPicture(hasPrice ? "button_yellow" : "button_green");
}

}
