#pragma once
#include "client/arena/simulation/tutorial_squads.h"
#include "common/data/battle.h"
#include "common/data/general_improvement.h"

namespace Kestrova::Client {

class BattleSimulation;

// Whose commander is called, and what he is worth.
struct CalledCommander {
    BattleSimulation& battle;
    CardInfo::CardType type;
    WarringGroup side;
    Ref<ImprovementGeneralData> data;
    int level;
};

// Lets a commander do what he can, once, after his delay. False if nobody has taught him anything.
bool CallCommander(const CalledCommander& commander);
// Tells the battle scene that he has hit them, but harms nobody.
void SendDamage(const CalledCommander& commander, const TutorialSquads::Squads& squads);

}
