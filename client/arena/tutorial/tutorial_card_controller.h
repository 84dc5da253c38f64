#pragma once
#include "common/data/battle.h"
#include "engine/space/vector3.h"

namespace Kestrova::Client {

// Plays cards in the first battles, which run on the device.
struct TutorialCardController {
    static void ActivateCardAtLane(WarringGroup, CardInfo::CardType, BattleInfo::Lane) {}
    static void ActivateCardAtPos(WarringGroup, CardInfo::CardType, Vector3) {}
};

}
