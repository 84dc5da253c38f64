#pragma once
#include "client/arena/simulation/tick_timer.h"
#include "common/data/battle.h"
#include "common/data/card_data.h"

namespace Kestrova::Client {
class BattleSimulation;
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
    bool Play(const CardData& card);  // false if it is of no use now

    BattleSimulation& battle;
    TickTimer refill, commander;
    int refillPeriod;  // ticks for each point, unless his commander hastens them
    List<Ref<CardData>> deck;
    int next = 0;  // card, one after the other
    Map<CardInfo::CardType, int> played;
};

// Where this side needs the card most. None if there is nobody to strike at, or to help.
Ref<CardActivationInfo> OrderFor(const CardData& card, WarringGroup side, const BattleSimulation& battle);

}
