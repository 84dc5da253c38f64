#pragma once
#include <optional>
#include "client/arena/effects/arena_effect.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct PlayTacticalCardWithPosListArgs;
struct PlayTacticalSquadCardAtPosArgs;

// Shows the tactical cards that the server says were played, and knows what each card does on the arena.
class CardController : public BaseBehaviour {
public:
    CLASS(CardController, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (class CardToSquadController*) _cardToSquadController,
        (class ImprovementGeneralListController*) _improvementGeneralListController,
        (class ImprovementSquadListController*) _improvementSquadListController,
        (class ImprovementTacticalListController*) _improvementTacticalListController,
        (Reference<DependencyController>) _dependencyController,
        (Reference<class IEffectVisualizer>) _effectVisualizer,
        (Reference<class SquadsController>) _squadsController)
    FIELDS((Ref<CardEffectContainer>) cardEffects)

    bool isDrag = false;  // a card of the hand is under the finger

    std::optional<float> GetActionRadius(CardInfo::CardType cardType) const;  // none for a commander
    // In seconds. Levels count from 0.
    float GetDelay(CardInfo::CardType cardType) const;
    float GetActionTime(CardInfo::CardType cardType, int cardLevel) const;
    bool IsBuilding(CardInfo::CardType cardType) const;  // whether a tactical card puts one there

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void PlayTacticalCardWithPosList(Ref<PlayTacticalCardWithPosListArgs> args);
    void PlayTacticalSquadCardAtPos(Ref<PlayTacticalSquadCardAtPosArgs> args);
    class TacticalCard* MakeObject(CardInfo::CardType cardType) const;  // none for most cards
};

}
