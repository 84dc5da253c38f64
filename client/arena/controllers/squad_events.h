#pragma once
#include "common/base_behaviour.h"
#include "common/data/card.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Lets squads fight, suffer and recover as the server's calls say. Its decisions have been made: here they are only
// shown.
class SquadEvents : public BaseBehaviour {
public:
    CLASS(SquadEvents, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (Reference<class CardController>) _cardController,
        (Reference<class PlayerController>) _playerController,
        (Reference<class SquadsController>) _squadsController)

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void HearFighting();
    void HearDamage();
    void HearHealing();
    void HearModifiers();
    void OnUseAbility(CardInfo::CardType cardType, List<int> squadIds);
    void OnUseTactical(CardInfo::CardType cardType, List<int> squadIds);
    void ShowHeal(const List<int>& squadIds);
    float GetCardActionTime(CardInfo::CardType cardType) const;  // at the player's own level

    template <class Call> void ForEach(const List<int>& squadIds, Call call) const;
    template <class Call> void ForCombatants(const List<int>& squadIds, Call call) const;
};

}
