#pragma once
#include "client/arena/simulation/tick_timer.h"
#include "common/data/battle.h"
#include "common/data/card_data.h"

namespace Kestrova::Client {
class BattleSimulation;
class TutorialSquad;
}

namespace Server {

using namespace Kestrova;
using namespace Kestrova::Client;

// Plays the enemy's deck: the next card as soon as he can pay for it, where it is needed most. He calls his commander
// whenever that one has rested.
class Opponent {
public:
    Opponent(BattleSimulation& battle, List<Ref<CardData>> table);  // of all cards

    int Played(CardInfo::CardType card) const;  // how often
    void Hurry();                               // his points come faster from now on

private:
    void Refill();
    void OnTick();
    bool Play(const CardData& card);  // false if there is nobody to strike at, or to help
    const TutorialSquad* Foremost(WarringGroup side) const;  // of its squads, on the other one's half; or none
    BattleInfo::Lane ChooseLane() const;

    BattleSimulation& battle;
    TickTimer refill, commander;
    int refillPeriod;  // ticks for each point, unless his commander hastens them
    List<Ref<CardData>> deck;
    int next = 0;  // card, one after the other
    Map<CardInfo::CardType, int> played;
};

}
