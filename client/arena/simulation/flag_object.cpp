#include "client/arena/simulation/flag_object.h"
#include <algorithm>
#include "base/log/log.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/battle_user/match_state.h"

namespace Kestrova::Client {

constexpr int DelaySpawn = 21;      // ticks until the plane drops the squad
constexpr int UntilSquadActs = 31;  // ticks
constexpr int LeadOfSquad = 15;     // ticks

FlagObject::FlagObject(BattleSimulation& battle, Ref<GameState::Flag> state, Ref<FlagInfo> info)
    : flagType(state->flagType), position(state->position), battle(battle), state(state), info(info) {
    battle.Tick.Add(this, &FlagObject::OnTick);
}

std::optional<float> FlagObject::RateOf(WarringGroup side) const {
    auto squads = battle.squads.GetSquadsInRadius(position, capturingRadius, GetEnemyForPlayer(side));
    if (squads.empty()) return {};
    float least = battle.rules->LeastRateOfCapture(side);
    for (auto* squad : squads) least = std::max(least, squad->factorCapture);
    return least;
}

void FlagObject::OnTick() {
    auto player = RateOf(WarringGroup::Player), enemy = RateOf(WarringGroup::Enemy);
    if (player && enemy) {
        if (std::exchange(captureState, FlagCaptureState::Fixed) != FlagCaptureState::Fixed) TellHalt();
    } else if (player) {
        HandleFlagCapture(WarringGroup::Player, *player);
    } else if (enemy) {
        HandleFlagCapture(WarringGroup::Enemy, *enemy);
    } else if (state->playerType == WarringGroup::Neutral) {
        if (state->captureLevel <= 0) return;
        FlagCapturing(state->capturingPlayerType, FlagCaptureState::ToNeutral, 1);
        ChangeLevel(-1);
    } else if (state->captureLevel < info->captureTime) {
        FlagCapturing(state->playerType, FlagCaptureState::ReturningCapturedLevel, 1);
        ChangeLevel(1);
    }
}

// What another side has of the flag has to go first.
void FlagObject::HandleFlagCapture(WarringGroup side, float rate) {
    auto holder = state->playerType == WarringGroup::Neutral ? state->capturingPlayerType : state->playerType;
    if (holder != WarringGroup::Neutral && holder != side) {
        if (state->playerType != WarringGroup::Neutral) state->capturingPlayerType = side;
        Lower(holder, rate);
    } else {
        state->capturingPlayerType = side;
        Raise(side, rate);
    }
}

void FlagObject::Lower(WarringGroup holder, float rate) {
    if (state->captureLevel > 0) {
        FlagCapturing(holder, FlagCaptureState::ToNeutral, rate);
        ChangeLevel(-rate);
    } else {
        state->playerType = state->capturingPlayerType = WarringGroup::Neutral;
    }
}

void FlagObject::Raise(WarringGroup side, float rate) {
    if (state->captureLevel < info->captureTime) {
        FlagCapturing(side, FlagCaptureState::Capturing, rate);
        ChangeLevel(rate);
    } else if (state->playerType != side) {
        FlagCaptured(side);
        state->playerType = side;
    }
}

void FlagObject::FlagCapturing(WarringGroup side, FlagCaptureState newState, float rate) {
    bool isTold = captureState == newState && captureRate == rate;
    if (isTold) return;
    captureState = newState;
    captureRate = rate;
    bool isToNeutral = newState == FlagCaptureState::ToNeutral;
    float left = isToNeutral ? state->captureLevel : info->captureTime - state->captureLevel;
    battle.Tell("FlagCapturing",
                New<FlagCapturingArgs>(flagType, left * battle.setup.tickLength / rate, isToNeutral, side));
}

// Never past its ends, or the next who comes would find nothing to do there for a moment, and nobody would be told.
void FlagObject::ChangeLevel(float by) {
    state->captureLevel = std::clamp(state->captureLevel + by, 0.f, info->captureTime);
}

void FlagObject::TellHalt() const {
    if (captureState == FlagCaptureState::Fixed)
        battle.Tell("FlagStopCapturingChange", New<FlagStopCapturingChangeArgs>(flagType));
}

Ref<FlagCapturingRestoreArgs> FlagObject::Capture() const {
    bool isToNeutral = captureState == FlagCaptureState::ToNeutral;
    bool isHeld = state->playerType != WarringGroup::Neutral;
    auto side = isHeld || !state->captureLevel ? state->playerType : state->capturingPlayerType;
    auto player = battle.state.GetPlayer(side);
    float second = battle.setup.tickLength / captureRate;
    return New<FlagCapturingRestoreArgs>(
        flagType, state->captureLevel * second, info->captureTime * second, isToNeutral, side,
        player ? player->playerDecks.selectedDeckNation : CardInfo::Nation::None, state->playerType);
}

// An enemy's airship brings down the plane, and nobody comes.
void FlagObject::FlagCaptured(WarringGroup side) {
    captureState = FlagCaptureState::Captured;
    auto player = battle.state.GetPlayer(side);
    bool isPlaneLost = battle.squads.GetDestroyPlane(side);
    auto* squad = isPlaneLost ? nullptr : BringSquad(side);
    if (!squad && !isPlaneLost) return Log::Error("[FlagCaptured] Not found created squad Universal");
    battle.Tell("FlagCaptured", New<FlagCapturedArgs>(
        flagType, info->victoryPointsDrain, side, player->playerDecks.selectedDeckNation,
        squad ? squad->spawnData : nullptr, DelaySpawn, squad ? squad->optics : 0, isPlaneLost));
    ++player->countCapturedFlag;
    // That squad lands ahead of those who took the flag. If they went on at once, they would walk into it, and whoever
    // is faster would drive through it before the enemy's base.
    for (auto* taker : battle.squads.GetSquadsInRadius(position, capturingRadius, GetEnemyForPlayer(side)))
        taker->ResetTickAction(squad && taker->speed > squad->speed ? LeadOfSquad : 0);
}

TutorialSquad* FlagObject::BringSquad(WarringGroup side) {
    int level = battle.squads.GetBase(side)->level;
    CardActivationInfoWithPos card(CardInfo::CardType::DeployUniversal, position, level);
    auto* squad = battle.squads.AddSquad(card, side, {.cardLevel = level, .isSendSquad = false, .isActive = false});
    if (squad) battle.After(UntilSquadActs, [=, this] { CreateSquadOnFlagCaptured(*squad); });
    return squad;
}

void FlagObject::CreateSquadOnFlagCaptured(TutorialSquad& squad) {
    squad.Wake();
    squad.MoveToBase();
    battle.flags.OnSquadOfFlag(*this);
}

}
