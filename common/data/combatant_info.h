#pragma once
#include "base/values/record.h"

namespace Kestrova::Common::Data {

// What a single fighter can be, as opposed to his squad.
struct CombatantInfo : Record {
    RECORD(CombatantInfo)

    MEMBER_PLAIN_ENUM(CombatantType,
        Grenadiers, PanzerTank, Rookie, TwoShermans, BrowningMan, DivisionGun, Flamethrowers, TigerTank, Sniper,
        Rangers, Motorcycle, Pathfinders, Commandos, WarDogs, MortarTeam, WillysGun, M20ArmorBreaker, RocketVehicle,
        SupportTruck, SturmTiger, Watchtower, MGTeam, MachineGunBunker, GunBunker, Base)
    MEMBER_PLAIN_ENUM(DamageClass, Infantry, Vehicle)
    MEMBER_PLAIN_ENUM(AttackPriorityClass, Infantry, Moto, Vehicle, Aircraft)

    struct CombatantSpawnData { CombatantType combatantType; };
    struct CombatantAttacking { int attackedSquadId = 0, attackedCombatantId = 0; };
};

}
