#pragma once

namespace Kestrova::Client {

class BattleSimulation;
class TutorialSquad;

// Lets a squad do what only its type can: heal those beside it or make them faster, follow them, shell its lane, lay
// mines, blow up, hide until it fires, bring others, earn points, or leave an aid kit. The first battles know nothing of
// it.
void AddAbilities(BattleSimulation& battle, TutorialSquad& squad);

}
