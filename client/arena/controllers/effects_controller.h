#pragma once
#include "client/arena/effects/arena_effect.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Shows what a played card does on the arena. Points are on the ground; levels count from 0.
class IEffectVisualizer {
public:
    virtual ~IEffectVisualizer() = default;
    virtual void ShowSingleEffect(CardInfo::CardType cardType, int cardLevel, Vector2 pos, WarringGroup side) = 0;
    virtual void ShowMultipleEffect(CardInfo::CardType cardType, int cardLevel, List<Vector2> posList,
                                    WarringGroup side) = 0;
    // When the player has dropped his commander's card, while the server still thinks about it
    virtual void ShowPredPlayCardEffect(CardInfo::CardType cardType, int cardLevel, Vector2 pos,
                                        CardInfo::Nation nation, WarringGroup side) = 0;
};

class EffectsController : public BaseBehaviour, public IEffectVisualizer {
public:
    CLASS(EffectsController, BaseBehaviour)
    NEEDS(
        (Reference<class CardController>) _cardController,
        (Reference<DependencyController>) _dependencyController,
        (Reference<class PredGeneralEffectAnim>) _predGeneralEffectAnim)

    void ShowSingleEffect(CardInfo::CardType cardType, int cardLevel, Vector2 pos, WarringGroup side) override;
    void ShowMultipleEffect(CardInfo::CardType cardType, int cardLevel, List<Vector2> posList,
                            WarringGroup side) override;
    void ShowPredPlayCardEffect(CardInfo::CardType cardType, int cardLevel, Vector2 pos, CardInfo::Nation nation,
                                WarringGroup side) override;

    void OnWake() override { BuildUp(); }
};

}
