#pragma once
#include "base/values/enumeration.h"

namespace Kestrova::Client {

// Everything in a battle that is made of particles. Each has its look under the same name in content/effects/.
// Members keep their numbers, here and below, and a new one takes a free one. No effect is Empty: 0 is no member.
PLAIN_ENUM(PfxType,
    Empty = 500,
    // moving, burning, hurt
    Caterpillar = 5, CombatantHeal, SoldierMoveSmoke = 16, VehicleMoveSmoke, TankShotSmoke, StunEffect = 49,
    VehicleBurning = 360, InfantryBurning, UniversalSmoke, FlameMachines, WoundPlane,
    // muzzles
    ShotGun = 20, ShotHeavyMachinegun, ShotMachinegun, ShotRifle, TankFire, Fireshot, ShotRocketVehicle, ShotMortar,
    ShotWarDogs, ShotSleeves, ShotArmorBreaker = 200, ShotUniversal, ShotRangers, ShotGunFire, ShotGunSolderFire,
    ShotTeslaTank, ShotZeppelin, ShotRocketLauncher,
    // what flies
    BullitGun = 30, BullitHeavyMachinegun, BullitTankSimple, BullitTankMiddle, BullitTankLarge, BullitRocketVehicle,
    BullitMortar, BullitRangers, BullitDef, Rocket, BullitUniversal = 300, SmallRocket, BullitTeslaTank,
    BulletBomberGrenade, BulletRocketLauncher, BulletMinerGrenade,
    // hits and explosions
    InfantryHitInfantry = 40, InfantryHitVehicle, VehicleHitInfantry, VehicleHitVehicle, RocketVehicleHit, LightningHit,
    ExplosionSmall, BaseExplosion, ThermiteExplosion, StrikeExplosion = 50, BaseDeathFire = 510, MegaRocketExplosion,
    StructureExplosion, TechExplosion, Death_1 = 350, Death_2, Death_3, Death_4, Death_5, Death_6, Death_7, Death_8,
    Death_9,
    // commanders
    CommanderInfantryOperationsBullit = 51, CommanderInfantryOperationsTankBullit, CommanderInfantryOperationsCombatant,
    CommanderInfantryOperationsRocket, CommanderCovertOpsStart = 60, CommanderCovertOpsField, CommanderCovertOpsBack,
    CommanderCovertOpsEffect, CommanderSupportTacticStart = 70, CommanderSupportTacticField,
    CommanderSupportTacticCombatantAttack, CommanderSupportTacticCombatantDeath, CommanderSupportTacticStartRev,
    CommanderSupportTacticCombatantAttackRev, CommanderMassDamageTheoryTrail = 80, CommanderMassDamageTheoryExplosion,
    CommanderArmoredFistStart = 90, CommanderArmoredFistVehicle, CommanderArmoredFistStartRev,
    CommanderUnstoppableAttackField = 100,
    // tactical cards; "Pre" comes before they act, "Rev" is for who plays from the other side
    TacticalChargeStart = 110, TacticalChargeField, TacticalPlaneAssaultField = 120, TacticalSmokesTrail = 130,
    TacticalSmokesExplosion, TacticalSmokesField, TacticalWatchtowerBuilding = 140, TacticalChemicalAttackTrail = 150,
    TacticalChemicalAttackExplosion, TacticalChemicalAttackField, TacticalAirSupportField = 160,
    TacticalAirSupportCombatant, TacticalFlareTrail = 180, TacticalFlareField, TacticalArtilleryStrikeTrail = 190,
    TacticalBombTrail = 192, TacticalPreRangersLanding = 170, TacticalPreCharge, TacticalPrePlaneAssault,
    TacticalPreSmokes, TacticalPreArtilleryStrike, TacticalPreChemicalAttack, TacticalPreAirSupport,
    TacticalPreMassDamageTheoryStart, TacticalPrePlaneAssaultRev, AimPlaneAssault, AimPlaneAssaultRev = 191,
    AssaultBoatToRookie = 400)

// What cards and shots put on a soldier or vehicle for a while.
PLAIN_ENUM(CombatantEffect,
    InfantryOperationsSelf = 10, InfantryOperationsShot, AirSupportHeal = 20, SupportTacticSelf = 30, Burning = 40,
    SupportTruckHeal = 50, ArmoredFistSelf = 60)

}
