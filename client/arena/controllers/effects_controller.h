#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

// Shows what a played card does on the arena. Points are on the ground; levels count from 0.
class IEffectVisualizer {
public:
    virtual ~IEffectVisualizer() = default;
    virtual void ShowSingleEffect(CardInfo::CardType, int /*cardLevel*/, Vector2 /*pos*/, WarringGroup) {}
    // At once, while the server still thinks about it
    virtual void ShowPredPlayCardEffect(CardInfo::CardType, int /*cardLevel*/, Vector2 /*pos*/, CardInfo::Nation,
                                        WarringGroup) {}
};

class EffectsController : public BaseBehaviour, public IEffectVisualizer {
public:
    CLASS(EffectsController, BaseBehaviour)
};

}
