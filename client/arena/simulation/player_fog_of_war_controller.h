#pragma once
#include "client/arena/simulation/tick_timer.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

class BattleSimulation;

struct PlayerFogOfWarParams {
    int durationHideFogOfWar = 5;    // seconds for which the fog stays lifted
    int coolDownFogOfWar = 20;       // seconds
    float showFogOfWarOptics = 80;   // how far a base sees in the fog
    float hideFogOfWarOptics = 360;  // and without it
};

// Lifts the fog of war when the player presses its button, and lets it come back. There is none before OnMatchStarted.
class PlayerFogOfWarController {
public:
    explicit PlayerFogOfWarController(BattleSimulation& battle, PlayerFogOfWarParams params = {});

    void OnMatchStarted();
    void HideFogOfWar();

    // For the button
    int GetCoolDownFogOfWar() const { return params.coolDownFogOfWar * 10; }          // ticks
    int GetDurationHideFogOfWar() const { return params.durationHideFogOfWar * 10; }  // ticks
    int currentCoolDownFogOfWarTick;  // of the cool-down; all at first, since the button is charged
    bool isShowFogOfWar = false;
    bool isHideFogOfWarForce = false;

private:
    void ShowFogOfWar();
    void SetOptics(float optics);
    void OnTick();

    BattleSimulation& battle;
    const PlayerFogOfWarParams params;
    TickTimer durationTimer, coolDownTimer;
};

}
