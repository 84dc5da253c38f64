#pragma once
#include <vector>
#include "base/values/event.h"
#include "base/values/map.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

class BattleSimulation;
class FlagObject;

// The flags that squads can take.
class TutorialFlagsController {
public:
    explicit TutorialFlagsController(BattleSimulation& battle);

    // Puts them into the game state, once both bases stand. In the very first battle nobody can take them.
    void Init();

    // The flag of this side's lane; no lane is (0, 0).
    Vector2 GetFlagPosByLane(BattleInfo::Lane lane, WarringGroup side) const;

    Map<BattleInfo::FlagType, Vector2> flagsPositions;
    std::vector<FlagObject*> flagObjects;
    Event<FlagObject&> OnSquadOfFlag;  // the squad that came for a captured flag sets out

private:
    BattleSimulation& battle;
};

}
