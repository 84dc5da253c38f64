#pragma once
#include "client/arena/effects/tactical_card.h"

namespace Kestrova::Client {

// Three shells around a point, and the craters that they leave for a while.
class ArtilleryAttack : public TacticalCard {
public:
    CLASS(ArtilleryAttack, TacticalCard)
    FIELDS((Link<SceneObject>) explosion)  // a crater; each shell gets a copy

    void Init(const DependencyController& arena, List<Vector2> posList, WarringGroup side, int cardLevel) override;

private:
    Routine Fire(const DependencyController* arena, WarringGroup side, int cardLevel);

    std::vector<Link<SceneObject>> explosions;
    int explosionsCompleted = 0;
};

}
