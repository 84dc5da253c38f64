#pragma once

namespace Kestrova::Client {

class BattleSimulation;
class TutorialSquad;

// Lets a squad do what only its type can: heal those beside it or make them faster, follow them, lay mines, blow up, hide
// until it fires, bring others, or earn points. The first battles know nothing of it.
void AddAbilities(BattleSimulation& battle, TutorialSquad& squad);

}
