#pragma once
#include <optional>
#include "base/values/enumeration.h"
#include "client/arena/simulation/game_state.h"

namespace Kestrova::Client {

class BattleSimulation;
class TutorialSquad;
struct FlagCapturingRestoreArgs;

// A flag that belongs to whoever stands beside it long enough, without an enemy there. Who takes it gets a squad.
class FlagObject {
public:
    MEMBER_PLAIN_ENUM(FlagCaptureState, Fixed, ReturningCapturedLevel, ToNeutral, Capturing, Captured)

    FlagObject(BattleSimulation& battle, Ref<GameState::Flag> state, Ref<FlagInfo> info);

    static constexpr float capturingRadius = 16;
    const BattleInfo::FlagType flagType;
    const Vector2 position;
    WarringGroup PlayerType() const { return state->playerType; }  // who holds it
    Ref<FlagCapturingRestoreArgs> Capture() const;  // how far it is taken
    void TellHalt() const;  // if it stands still now, which Capture can't say

private:
    void OnTick();
    // The fastest squad sets the pace. None if that side has nobody here.
    std::optional<float> RateOf(WarringGroup side) const;
    void HandleFlagCapture(WarringGroup side, float rate);
    void Lower(WarringGroup holder, float rate);
    void Raise(WarringGroup side, float rate);
    void FlagCapturing(WarringGroup side, FlagCaptureState newState, float rate);
    void ChangeLevel(float by);
    void FlagCaptured(WarringGroup side);
    TutorialSquad* BringSquad(WarringGroup side);
    void CreateSquadOnFlagCaptured(TutorialSquad& squad);

    BattleSimulation& battle;
    Ref<GameState::Flag> state;
    Ref<FlagInfo> info;
    // As it was last told
    FlagCaptureState captureState = FlagCaptureState::Fixed;
    float captureRate = 1;
};

}
