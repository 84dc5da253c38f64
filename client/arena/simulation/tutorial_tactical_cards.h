#pragma once
#include "client/arena/simulation/tick_timer.h"
#include "client/arena/simulation/tutorial_tactical_card.h"

namespace Kestrova::Client {

// Watches a circle, and tells its card which squads of a side come and go. Without an end until StartLifetime.
class TutorialTacticalLOSCheckerBase {
public:
    TutorialTacticalLOSCheckerBase(BattleSimulation& battle, Vector2 center, float radius, float lifeTime,  // seconds
                                   WarringGroup side, TutorialTacticalCard& card);
    void StartLifetime();

private:
    void OnTick();
    void EndTimer();

    BattleSimulation& battle;
    const Vector2 center;
    const float radius, lifeTime;
    const WarringGroup side;
    TutorialTacticalCard& card;
    TutorialSquads::Squads squadsInRange;
};

// Strikes

class TutorialTacticalArtilleryAttack : public TutorialTacticalCard {
public:
    TutorialTacticalArtilleryAttack(const PlayedTacticalCard& played, Vector2 place, int ticksOfFlight = 0);
};

struct TutorialTacticalPlaneAssault : TutorialTacticalArtilleryAttack {
    TutorialTacticalPlaneAssault(const PlayedTacticalCard& played, Vector2 place)
        : TutorialTacticalArtilleryAttack(played, place, 15) {}
};

// Six hits, and then whoever came last into the area burns until he leaves it.
class TutorialTacticalFleetStrike : public TutorialTacticalCard {
public:
    TutorialTacticalFleetStrike(const PlayedTacticalCard& played, Vector2 place);
    void OnSquadEnter(const Squads& squads) override;
    void OnSquadLeave(const Squads& squads) override { squadsForDamage = Without(squadsForDamage, squads); }
    void OnTimerEnd(const Squads&) override { timerDamage.Stop(); }

private:
    void SendDamageWithTimeDelay(Vector2 place);
    void SelfDamage();

    TutorialTacticalLOSCheckerBase area;
    TickTimer timerDamage;
    Squads squadsForDamage;
};

// Areas that change whoever is in them

class TutorialTacticalAreaCard : public TutorialTacticalCard {
protected:
    TutorialTacticalAreaCard(const PlayedTacticalCard& played, Vector2 place, WarringGroup side);
    void OnTimerEnd(const Squads& squads) override { OnSquadLeave(squads); }

private:
    TutorialTacticalLOSCheckerBase area;
};

class TutorialTacticalCharge : public TutorialTacticalAreaCard {
public:
    TutorialTacticalCharge(const PlayedTacticalCard& played, Vector2 place)
        : TutorialTacticalAreaCard(played, place, played.side) {}
    void OnSquadEnter(const Squads& squads) override { PowerUp(squads, played.data->GetPowerUp()); }
    void OnSquadLeave(const Squads& squads) override { PowerUp(squads, -played.data->GetPowerUp()); }

protected:
    virtual void PowerUp(const Squads& squads, float percent);
};

// For vehicles only, which also hit harder.
class TutorialTacticalBlizkrig : public TutorialTacticalCharge {
public:
    using TutorialTacticalCharge::TutorialTacticalCharge;

private:
    void PowerUp(const Squads& squads, float percent) override;
};

// Nobody can fire in it.
class TutorialTacticalSmokes : public TutorialTacticalAreaCard {
public:
    TutorialTacticalSmokes(const PlayedTacticalCard& played, Vector2 place);
    void OnSquadEnter(const Squads& squads) override { Cover(squads, 1); }
    void OnSquadLeave(const Squads& squads) override { Cover(squads, -1); }

private:
    void Cover(const Squads& squads, int more);
};

class TutorialTacticalAirSupport : public TutorialTacticalCard {
public:
    TutorialTacticalAirSupport(const PlayedTacticalCard& played, Vector2 place);

private:
    void Heal();

    const Vector2 place;
    TickTimer healTimer;
    int effectTicks;  // heals still to come
};

// Squads that come by air, and buildings: whatever a card brings to a point.
class TutorialTacticalLanding : public TutorialTacticalCard {
public:
    TutorialTacticalLanding(const PlayedTacticalCard& played, Vector2 place);

private:
    TutorialSquad& AddSquad(SquadArrival arrival);
    void Drop();
    void Land();
    void Build();

    const SquadInfo::SquadType squadType;
    Vector2 place;
};

class TutorialTacticalMines : public TutorialTacticalCard {
public:
    TutorialTacticalMines(const PlayedTacticalCard& played, Vector2 place);
};

// Harms only the kinds of squads that it is made for, maybe through their armour.
class TutorialTacticalAimedCard : public TutorialTacticalCard {
protected:
    using TutorialTacticalCard::TutorialTacticalCard;
    Squads Targets(Vector2 place) const;
    void Hit(const Squads& squads);
};

// A rocket for the squad nearest to the point.
struct TutorialTacticalHeadShot : TutorialTacticalAimedCard {
    TutorialTacticalHeadShot(const PlayedTacticalCard& played, Vector2 place);
};

// Gas, which harms whoever is in it each second.
struct TutorialTacticalChemicalAttack : TutorialTacticalAimedCard {
    TutorialTacticalChemicalAttack(const PlayedTacticalCard& played, Vector2 place);
};

// Four flares along a lane, each of which shows whatever enemy is near it.
class TutorialTacticalFlare : public TutorialTacticalCard {
public:
    TutorialTacticalFlare(const PlayedTacticalCard& played, BattleInfo::Lane lane);
};

}
