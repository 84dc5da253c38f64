#pragma once
#include "client/arena/effects/tactical_card.h"

namespace Kestrova::Client {

// A plane drops soldiers. They stand in for their squad until the server sends it.
class TacticalSquadLanding : public TacticalCard {
public:
    CLASS(TacticalSquadLanding, TacticalCard)
    FIELDS((Link<SceneObject>) soldier)  // each one gets a copy

    void Init(const DependencyController& arena, int squadId, Vector2 pos,
              List<Ref<CombatantSpawnData>> squadCombatants, WarringGroup side) override;

private:
    void CreateCombatant(const DependencyController& arena, const CombatantSpawnData& data, WarringGroup side);

    bool haveJumped = false;
};

}
