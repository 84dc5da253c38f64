#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "engine/values/color.h"

namespace Kestrova::Client {

// The colour of each side.
class ColorsController : public BaseBehaviour {
public:
    CLASS(ColorsController, BaseBehaviour)
    FIELDS((Color) player, (Color) enemy, (Color) neutral)

    Color GetColor(WarringGroup side) const {
        return side == WarringGroup::Player ? player : side == WarringGroup::Enemy ? enemy : neutral;
    }
};

}
