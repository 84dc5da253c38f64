#pragma once
#include "common/data/battle.h"

namespace Kestrova::Client {

class BattleSimulation;

// Plays the enemy's cards in one of the first battles, by a script. It pays for none of them. The battle owns it, and
// its clock is that of the script: a lesson that stops the one stops the other.
class TutorialAIBlock {
public:
    explicit TutorialAIBlock(BattleSimulation& battle) : battle(battle) {}
    TutorialAIBlock(const TutorialAIBlock&) = delete;
    virtual ~TutorialAIBlock() = default;
    virtual void Run() = 0;

    // None after the first battles.
    static TutorialAIBlock* OfStep(BattleSimulation& battle);
    static TutorialAIBlock* OfDirectControl(BattleSimulation& battle);

protected:
    using CardType = CardInfo::CardType;
    using Lane = BattleInfo::Lane;
    static constexpr auto Player = WarringGroup::Player, Enemy = WarringGroup::Enemy;

    void TryToPlaySpawnCard(CardType card, Lane lane, Vector2 goal);
    void TryToPlayTacticalCard(CardType card, Vector2 place);
    Vector2 PlayersBase() const;

    BattleSimulation& battle;
};

}
