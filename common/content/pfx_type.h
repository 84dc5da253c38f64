#pragma once
#include "base/values/enumeration.h"

namespace Kestrova::Client {

// Everything in a battle that is made of particles. Each has its look under the same name in content/effects/.
PLAIN_ENUM(PfxType,
    Empty,
    // moving, burning, hurt
    Caterpillar, CombatantHeal, SoldierMoveSmoke, VehicleMoveSmoke, TankShotSmoke, StunEffect,
    VehicleBurning, InfantryBurning, UniversalSmoke, FlameMachines, WoundPlane,
    // muzzles
    ShotGun, ShotHeavyMachinegun, ShotMachinegun, ShotRifle, TankFire, Fireshot, ShotRocketVehicle, ShotMortar,
    ShotWarDogs, ShotSleeves, ShotArmorBreaker, ShotUniversal, ShotRangers, ShotGunFire, ShotGunSolderFire,
    ShotTeslaTank, ShotZeppelin, ShotRocketLauncher,
    // what flies
    BullitGun, BullitHeavyMachinegun, BullitTankSimple, BullitTankMiddle, BullitTankLarge, BullitRocketVehicle,
    BullitMortar, BullitRangers, BullitDef, Rocket, BullitUniversal, SmallRocket, BullitTeslaTank, BulletBomberGrenade,
    BulletRocketLauncher, BulletMinerGrenade,
    // hits and explosions
    InfantryHitInfantry, InfantryHitVehicle, VehicleHitInfantry, VehicleHitVehicle, RocketVehicleHit, LightningHit,
    ExplosionSmall, BaseExplosion, ThermiteExplosion, StrikeExplosion, BaseDeathFire, MegaRocketExplosion,
    StructureExplosion, TechExplosion,
    Death_1, Death_2, Death_3, Death_4, Death_5, Death_6, Death_7, Death_8, Death_9,
    // commanders
    CommanderInfantryOperationsBullit, CommanderInfantryOperationsTankBullit, CommanderInfantryOperationsCombatant,
    CommanderInfantryOperationsRocket, CommanderCovertOpsStart, CommanderCovertOpsField, CommanderCovertOpsBack,
    CommanderCovertOpsEffect, CommanderSupportTacticStart, CommanderSupportTacticField,
    CommanderSupportTacticCombatantAttack, CommanderSupportTacticCombatantDeath, CommanderSupportTacticStartRev,
    CommanderSupportTacticCombatantAttackRev, CommanderMassDamageTheoryTrail, CommanderMassDamageTheoryExplosion,
    CommanderArmoredFistStart, CommanderArmoredFistVehicle, CommanderArmoredFistStartRev,
    CommanderUnstoppableAttackField,
    // tactical cards; "Pre" comes before they act, "Rev" is for who plays from the other side
    TacticalChargeStart, TacticalChargeField, TacticalPlaneAssaultField, TacticalSmokesTrail, TacticalSmokesExplosion,
    TacticalSmokesField, TacticalWatchtowerBuilding, TacticalChemicalAttackTrail, TacticalChemicalAttackExplosion,
    TacticalChemicalAttackField, TacticalAirSupportField, TacticalAirSupportCombatant, TacticalFlareTrail,
    TacticalFlareField, TacticalArtilleryStrikeTrail, TacticalBombTrail,
    TacticalPreRangersLanding, TacticalPreCharge, TacticalPrePlaneAssault, TacticalPreSmokes,
    TacticalPreArtilleryStrike, TacticalPreChemicalAttack, TacticalPreAirSupport, TacticalPreMassDamageTheoryStart,
    TacticalPrePlaneAssaultRev, AimPlaneAssault, AimPlaneAssaultRev,
    AssaultBoatToRookie)

// What cards and shots put on a soldier or vehicle for a while.
PLAIN_ENUM(CombatantEffect,
    InfantryOperationsSelf, InfantryOperationsShot, AirSupportHeal, SupportTacticSelf, Burning, SupportTruckHeal,
    ArmoredFistSelf)

}
