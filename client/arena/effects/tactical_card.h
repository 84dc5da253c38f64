#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

class DependencyController;

// What a tactical card leaves on the arena for a while. CardController makes it and calls one of the two; from then on
// it runs and ends by itself. Points are on the ground.
class TacticalCard : public BaseBehaviour {
public:
    CLASS(TacticalCard, BaseBehaviour)

    virtual void Init(const DependencyController& /*arena*/, List<Vector2> /*posList*/, WarringGroup,
                      int /*cardLevel*/) {}
    // For a squad that the server sends a little later
    virtual void Init(const DependencyController& /*arena*/, int /*squadId*/, Vector2 /*pos*/,
                      List<Ref<CombatantSpawnData>> /*squadCombatants*/, WarringGroup) {}
};

}
