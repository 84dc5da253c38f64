#pragma once
#include "common/data/battle.h"

namespace Kestrova::Common::Data {

struct SquadInfo : Record {
    RECORD(SquadInfo)

    MEMBER_ENUM(UnitType, Vehicles, Infantry, Building, FlyingBuilding, Base)
    MEMBER_ENUM(SpawnPointType, Left, Center, Right)
    MEMBER_ENUM(SquadModifierType,
        Heal, DigIn, Assault, ChemicalAttack, Propaganda, Medic, OverrideVisibility, InfantryCommanderPassive,
        InfantryCommanderActive, ArmorCommanderPassive, ReconCommanderPassive, ArmorCommanderActive)
    MEMBER_ENUM(SquadType,
        Grenadiers, GrenadierSingle, PanzerTank, Rookie, RookieSingle, TwoShermans, BrowningMan, DivisionGun,
        Flamethrowers, TigerTank, Sniper, Rangers, RangersTrio, Motorcycle, Pathfinders, Commandos, WarDogs, MortarTeam,
        WillysGun, M20ArmorBreaker, RocketVehicle, SupportTruck, Universal, SturmTiger, TeslaTank, Watchtower, HealTent,
        MachineGunBunker, GunBunker, AssaultBoat, MGTeam, T92_HMC, Barrack, FactoryMobilPoints, Zeppelin, Garage,
        Technician, Recruits, ExplosiveTruck, Fort, PanzerGrenadier, WomanPartisans, SAUTank, SAUTankDamaged, DoubleGun,
        TroopCarrier, Bomberman, ShieldTrawl, RocketLauncher, TeslaTower, TeslaRookie, Miner, WalkingMine, Base)
};

MESSAGE(CombatantSpawnData,
    (int) id,
    (SquadInfo::SquadType) squadType,
    (Vector2) offsetPosition,  // from the squad's own point
    (float) currentHp,
    (float) maxHp);
MESSAGE(PhantomCombatantSpawnData,
    (int) id,
    (SquadInfo::SquadType) squadType,
    (Vector2) offsetPosition,  // from the squad's own point
    (float) maxHp);

// All that the battle scene needs to set up a squad.
struct SquadSpawnData : Record {
    RECORD(SquadSpawnData,
        (int) squadId,
        (SquadInfo::SquadType) squadType,
        (float) sizeRadius,
        (float) speed,
        (float) armor,
        (float) damage,
        (float) damageForce,
        (float) attackDelay,  // in seconds
        (float) attackRadiusMin,
        (float) attackRadius,
        (float) splashRadius,
        (bool) isHeavy,
        (float) powerDownArmor,
        (Vector2) squadSpawnPosition,
        (List<Ref<CombatantSpawnData>>) squadCombatants,
        (List<Ref<PhantomCombatantSpawnData>>) squadPhantomCombatants,  // come after the others, with no health
        (bool) isVisible,  // its opponent sees it
        (bool) isAttackEnabled,
        (bool) isInvisible,
        (int) waitingTimeTicks,  // deploying, before it joins the fight
        (float) selfDamagePercent,
        (SquadInfo::UnitType) unitType,
        (int) squadLvl,
        (bool) ignoreArmor)

    // A squad that the client makes itself starts ready to attack.
    void SetDefaults() {
        squadType = SquadInfo::SquadType::Grenadiers;
        squadSpawnPosition = {};
        isAttackEnabled = true;
        unitType = SquadInfo::UnitType::Vehicles;
    }
};

// A squad of a match that is being restored.
MESSAGE(SquadRestoreInfo,
    (Ref<SquadSpawnData>) squadData,
    (WarringGroup) player,
    (Vector2) targetPoint,  // where it was going
    (float) visibilityRadius,
    (int) targetInBattle);  // the squad that it fires at; -1 for none

// What cards and commanders add to a squad's own values during a match.
struct SquadModifier {
    float damageModifier = 0;
    float damageForceModifier = 0;
    float armorModifier = 0;
    float speedModifier = 0;
    float attackSpeedModifier = 0;
    float radiusAttackModifier = 0;
    float radiusVisibilityModifier = 0;
};

}
