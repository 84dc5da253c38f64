#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class FlagVisualizer;
struct FlagCapturedArgs;
struct FlagCapturingArgs;
struct FlagCapturingRestoreArgs;

// A flag that both sides want. The server says who takes it and how long that lasts; it keeps who holds it.
// It is hidden until the match says where it stands.
class Flag : public BaseBehaviour {
public:
    CLASS(Flag, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (class GameState*) _gameState,
        (class GlobalController*) _globalController,
        (class ProfileController*) _profileController,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class AudioManager>) _audioManager,
        (Reference<class FlagsController>) _flagsController)
    FIELDS(
        (BattleInfo::FlagType) flagType,
        (Link<SceneObject>) pole,
        (WarringGroup, WarringGroup::Neutral) currentWarringGroup)  // who holds it, as seen from the front side

    void OnFlagCapturing(Ref<FlagCapturingArgs> args);
    void OnFlagStopCapturingChange(BattleInfo::FlagType type);
    void OnFlagCapruted(Ref<FlagCapturedArgs> args, bool isRestore);
    void OnFlagCapturingRestore(Ref<FlagCapturingRestoreArgs> args);
    void SetActiveFlag(bool isActive) { object->SetActive(isActive); }

    void OnWake() override;
    void OnBegin() override;
    void OnEnabled() override;

private:
    FlagVisualizer* _visualizer = nullptr;
};

}
