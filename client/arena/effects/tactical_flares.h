#pragma once
#include "client/arena/effects/tactical_card.h"

namespace Kestrova::Client {

class ArenaEffect;

// Flares that open the fog of war around them, one after the other, and burn down in the same order.
class TacticalFlares : public TacticalCard {
public:
    CLASS(TacticalFlares, TacticalCard)
    FIELDS((Link<SceneObject>) flare)  // 1 unit wide; each place gets a copy

    float radius = 0;
    std::vector<SceneObject*> Lit() const;

    void Init(const DependencyController& arena, List<Vector2> posList, WarringGroup side, int cardLevel) override;

private:
    struct Light {
        Link<SceneObject> clearing;
        Link<ArenaEffect> effect;
    };
    Routine Burn(const DependencyController* arena, WarringGroup side, float seconds);
    void AnimFogOfWar(SceneObject* clearing, float alpha);

    std::vector<Light> _lights;
};

}
