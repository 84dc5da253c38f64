#include "client/arena/simulation/player_fog_of_war_controller.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/rpc/battle_user/match_state.h"

namespace Kestrova::Client {

constexpr int UntilFirstFog = 10;  // ticks

PlayerFogOfWarController::PlayerFogOfWarController(BattleSimulation& battle, PlayerFogOfWarParams params)
    : battle(battle),
      params(params),
      durationTimer(battle.Tick, [this] { ShowFogOfWar(); }),
      coolDownTimer(battle.Tick, [this] { this->battle.Tell("ChargeBtnFogOfWar"); }) {
    currentCoolDownFogOfWarTick = GetCoolDownFogOfWar();
    battle.Tick.Add(this, &PlayerFogOfWarController::OnTick);
}

void PlayerFogOfWarController::OnTick() {
    if (currentCoolDownFogOfWarTick < GetCoolDownFogOfWar()) ++currentCoolDownFogOfWarTick;
}

void PlayerFogOfWarController::OnMatchStarted() { durationTimer.Start(UntilFirstFog); }

void PlayerFogOfWarController::ShowFogOfWar() {
    if (isHideFogOfWarForce) return;
    isShowFogOfWar = true;
    SetOptics(params.showFogOfWarOptics);
    battle.Tell("SetShowFogOfWar", New<SetShowFogOfWarArgs>(true));
}

void PlayerFogOfWarController::HideFogOfWar() {
    durationTimer.Start(GetDurationHideFogOfWar());
    isShowFogOfWar = false;
    coolDownTimer.Start(GetCoolDownFogOfWar());
    currentCoolDownFogOfWarTick = 0;
    SetOptics(params.hideFogOfWarOptics);
    battle.Tell("SetBtnFogOfWarTime", New<SetBtnFogOfWarTimeArgs>(GetCoolDownFogOfWar()));
}

void PlayerFogOfWarController::SetOptics(float optics) {
    auto* base = battle.squads.GetBase(WarringGroup::Player);
    if (!base) return;
    base->optics = optics;
    base->UpdateFowRadius();
}

}
