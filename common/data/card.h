#pragma once
#include "base/values/record.h"

namespace Kestrova::Common::Data {

// What a card can be. The name of its type tells the kind: "Deploy…" brings a squad, "Tactical…" strikes, and
// "Commander…" leads the deck.
struct CardInfo : Record {
    RECORD(CardInfo)

    MEMBER_ENUM(CardRarity, Common, Rare, Epic, Legendary)
    MEMBER_ENUM(Nation, USA, Germany)
    MEMBER_ENUM(CardType,
        DeployBase, DeployGrenadiers, DeployGrenadierSingle, DeployPanzerTank, DeployRookie, DeployRookieSingle,
        DeployTwoShermans, DeployBrowningMan, DeployDivisionGun, DeployFlamethrowers, DeployTigerTank, DeploySniper,
        DeployRangers, DeployRangersTrio, DeployMotorcycle, DeployPathfinders, DeployCommandos, DeployWarDogs,
        DeployMortarTeam, DeployWillysGun, DeployM20ArmorBreaker, DeployRocketVehicle, DeploySupportTruck,
        DeployUniversal, DeployT92_HMC, DeploySturmTiger, DeployWatchtower, DeployHealTent, DeployAssaultBoat,
        DeployMGTeam, DeployMachineGunBunker, DeployGunBunker, DeployBarrack, DeployFactoryMobilPoints, DeployTeslaTank,
        DeployZeppelin, DeployGarage, DeployTechnician, DeployRecruits, DeployExplosiveTruck, DeployFort,
        DeployPanzerGrenadier, DeployWomanPartisans, DeployDoubleGun, DeploySAUTank, DeploySAUTankDamaged,
        DeployTroopCarrier, DeployBomberman, DeployShieldTrawl, DeployRocketLauncher, DeployTeslaRookie,
        DeployTeslaTower, DeployMiner, DeployWalkingMine, TacticalFlares, TacticalArtilleryAttack,
        TacticalRangersLanding, TacticalCharge, TacticalPlaneAssault, TacticalSmokes, TacticalWatchtower,
        TacticalChemicalAttack, TacticalAirSupport, TacticalFleetStrike, TacticalBarrack, TacticalFactoryMobilPoints,
        TacticalGunBunker, TacticalZeppelin, TacticalPathfindersLanding, TacticalGarage, TacticalBlizkrig,
        TacticalParaTechnician, TacticalMines, TacticalFort, TacticalHeadShot, TacticalDoubleGun,
        TacticalRocketLauncher, TacticalTeslaTower, TacticalWalkingMine, CommanderInfantryOperations,
        CommanderCovertOps, CommanderSupportTactic, CommanderMassDamageTheory, CommanderArmoredFist,
        CommanderUnstoppableAttack)
};

}
