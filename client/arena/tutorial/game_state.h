#pragma once
#include "base/values/list.h"
#include "common/data/battle.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// What both players of a battle have done in it.
class GameState : public Object {
public:
    CLASS(GameState, Object)

    struct Player : Shared {
        explicit Player(WarringGroup side) : playerType(side) {}
        WarringGroup playerType;
        int countCapturedFlag = 0;
        int countRadarUse = 0;  // how often he has lifted the fog of war
    };
    List<Ref<Player>> players;

    Ref<Player> GetPlayer(WarringGroup side) const {
        return players.Find([=](auto& player) { return player->playerType == side; });
    }
};

}
