#pragma once
#include <memory>
#include "client/arena/simulation/arenas_list.h"
#include "common/data/squad_improvement.h"

namespace Kestrova::Client {

class BattleSimulation;
class TickTimer;
class TutorialSquad;

// How a match goes, wherever the first battles of a new player go otherwise: those are lessons. Nobody else in here has
// to know which of the two is played.
class MatchRules {
public:
    static std::unique_ptr<const MatchRules> Of(BattleSimulation& battle);

    explicit MatchRules(BattleSimulation& battle) : battle(battle) {}
    MatchRules(const MatchRules&) = delete;
    virtual ~MatchRules() = default;

    // How squads come
    virtual void Adjust(ImprovementSquadDataEntry& squad, CardInfo::CardType card, WarringGroup side) const;
    virtual void GiveAbilities(TutorialSquad& squad) const;
    virtual Vector2 PlaceOnLane(BattleInfo::Lane lane, WarringGroup side, SquadInfo::UnitType type) const;
    // For room, if that place is taken. A ring is as wide as the squad, but small ones look as far as large ones.
    virtual int RingsToSearch(float radius) const { return int(42 / radius); }
    virtual bool IsBehind(Vector2 place, Vector2 target, WarringGroup side) const;  // so it is only the second choice
    virtual Vector2 GoalOnLane(BattleInfo::Lane lane, WarringGroup side) const;
    virtual Vector2 GoalAtBase(Vector2 base, int squadId) const;

    // What they do by themselves
    virtual bool SquadsDefendTheirBase() const { return true; }
    virtual bool SquadsHaltToFire() const { return true; }  // at whoever they meet on their way
    virtual bool SquadsPassEachOther() const { return true; }  // beside, not through each other
    virtual bool AirshipsGoOn() const { return true; }      // when they have arrived
    virtual bool IsAhead(const TutorialSquad& other, const TutorialSquad& squad, Vector2 goal) const;  // squad waits

    // Flags
    virtual bool HasFlag(BattleInfo::FlagType) const { return true; }
    virtual bool FlagsCanBeTaken() const { return true; }
    virtual bool PassersByRelieve() const { return false; }  // who takes one, so that he goes on
    virtual float LeastRateOfCapture(WarringGroup side) const;

    // Cards
    virtual int LevelOf(CardInfo::CardType card, WarringGroup side) const;
    virtual int CommanderRests(CardInfo::CardType commander) const;  // ticks
    virtual bool UnstoppableAttackLasts() const { return true; }     // and brings points
    virtual bool AreasOfTheEnemyAreSeen() const { return true; }
    virtual bool AreasMixUpSides() const { return false; }     // smoke and gas stop one's own, support heals the enemy
    virtual bool EnemiesLandAtOnce() const { return false; }   // but act only when the player's would
    virtual bool CardsTellTimeToBuild() const { return true; }  // else the building's type does

    // The player's points
    virtual int RefillPeriod() const;  // ticks for each
    virtual void SetPace(TickTimer& refill, float modifier) const;

protected:
    BattleSimulation& battle;
};

// Each of them shows one thing, and is won soon.
class LessonRules : public MatchRules {
public:
    using MatchRules::MatchRules;

    void Adjust(ImprovementSquadDataEntry& squad, CardInfo::CardType card, WarringGroup side) const override;
    void GiveAbilities(TutorialSquad&) const override {}
    Vector2 PlaceOnLane(BattleInfo::Lane lane, WarringGroup side, SquadInfo::UnitType type) const override;
    int RingsToSearch(float) const override { return 3; }
    bool IsBehind(Vector2, Vector2, WarringGroup) const override { return false; }
    Vector2 GoalOnLane(BattleInfo::Lane lane, WarringGroup side) const override;
    Vector2 GoalAtBase(Vector2 base, int) const override { return base; }

    bool SquadsDefendTheirBase() const override { return false; }
    bool SquadsHaltToFire() const override { return false; }
    bool SquadsPassEachOther() const override { return false; }
    bool AirshipsGoOn() const override { return false; }
    bool IsAhead(const TutorialSquad&, const TutorialSquad&, Vector2) const override { return true; }

    bool HasFlag(BattleInfo::FlagType type) const override;
    bool FlagsCanBeTaken() const override { return !IsVeryFirst(); }
    bool PassersByRelieve() const override { return true; }
    float LeastRateOfCapture(WarringGroup side) const override;

    int LevelOf(CardInfo::CardType, WarringGroup) const override { return 0; }
    int CommanderRests(CardInfo::CardType) const override { return 200; }
    bool UnstoppableAttackLasts() const override { return false; }
    bool AreasOfTheEnemyAreSeen() const override { return false; }
    bool AreasMixUpSides() const override { return true; }
    bool EnemiesLandAtOnce() const override { return true; }
    bool CardsTellTimeToBuild() const override { return false; }

    int RefillPeriod() const override { return 15; }
    void SetPace(TickTimer& refill, float modifier) const override;

private:
    bool IsVeryFirst() const;
};

}
