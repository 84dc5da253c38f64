#pragma once
#include <optional>
#include "common/data/battle.h"

namespace Kestrova::Client {

class BattleSimulation;

// Plays the enemy's cards in one of the first battles, by a script. The battle owns it, and its clock is that of the
// script: a lesson that stops the one stops the other.
class TutorialAIBlock {
public:
    explicit TutorialAIBlock(BattleSimulation& battle) : battle(battle) {}
    TutorialAIBlock(const TutorialAIBlock&) = delete;
    virtual ~TutorialAIBlock() = default;
    virtual void Run() { isActive = true; }
    virtual void Disable() {}  // hears of nothing new; what has begun goes on
    bool isActive = false;     // since Run

    // None after the first battles.
    static TutorialAIBlock* OfStep(BattleSimulation& battle);
    static TutorialAIBlock* OfDirectControl(BattleSimulation& battle);

protected:
    using CardType = CardInfo::CardType;
    using Lane = BattleInfo::Lane;
    static constexpr auto Player = WarringGroup::Player, Enemy = WarringGroup::Enemy;

    // Neither costs him points. The squad stays where it lands, or goes to its goal, by the points of the detour;
    // without a goal it goes to the end of its lane.
    void TryToPlaySpawnCard(const CardActivationInfo& card, bool isMove, std::optional<Vector2> goal = {},
                            List<Vector2> detour = nullptr);
    void TryToPlayTacticalCard(const CardActivationInfo& card);
    static Lane GetRandomLane();
    Vector2 PlayersBase() const;

    BattleSimulation& battle;
};

}
