#pragma once
#include "client/arena/simulation/tick_timer.h"
#include "common/data/battle.h"
#include "common/data/card_data.h"

namespace Kestrova::Client { class BattleSimulation; }

namespace Server {

using namespace Kestrova;
using namespace Kestrova::Client;

// Plays the enemy's deck: the next card as soon as he can pay for it, where it is needed most.
class Opponent {
public:
    Opponent(BattleSimulation& battle, List<Ref<CardData>> table);  // of all cards

    int Played(CardInfo::CardType card) const;  // how often

private:
    void OnTick();
    BattleInfo::Lane ChooseLane() const;

    BattleSimulation& battle;
    TickTimer refill;
    List<Ref<CardData>> deck;
    int played = 0;  // cards, one after the other
};

}
