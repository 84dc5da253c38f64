#include "client/arena/battleparts/flag.h"
#include "base/text/lower_case.h"
#include "client/arena/battleparts/flag_visualizer.h"
#include "client/arena/battleparts/flags_controller.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/simulation/game_state.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/battle_user/match_state.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

using FlagType = BattleInfo::FlagType;

void Flag::OnWake() {
    BuildUp();
    _visualizer = Get<FlagVisualizer>();
    _visualizer->Init();
    if (_flagsController) _flagsController->AddFlags(this);
    bool isBack = !ArenaLoader::IsFront();
    if (isBack && flagType == FlagType::MainEnemy) currentWarringGroup = WarringGroup::Player;
    if (isBack && flagType == FlagType::MainPlayer) currentWarringGroup = WarringGroup::Enemy;
    _visualizer->SetSide(currentWarringGroup, CardInfo::Nation::None);
    _visualizer->SetSideRot(ArenaLoader::arenaSide);
    if (!_globalController->isMainTutorialActive) SetActiveFlag(false);
}

// The very first battle has none yet.
void Flag::OnBegin() {
    bool isKnown = _triggerSystem->GetBoolValue(TriggerBoolParameters::is_completed_step_0).value_or(false);
    if (!isKnown || _globalController->isTutorialDirectControl) SetActiveFlag(false);
}

void Flag::OnEnabled() {
    Hear(_battleUser->OnFlagStopCapturingChange, &Flag::OnFlagStopCapturingChange);
    Hear(_battleUser->OnFlagCapturing, &Flag::OnFlagCapturing);
    Hear(_battleUser->OnFlagCaptured, &Flag::OnFlagCapruted);
    Hear(_visualizer->OnHolder, [this](WarringGroup side) { currentWarringGroup = side; });
}

void Flag::OnFlagStopCapturingChange(FlagType type) {
    if (type == flagType) _visualizer->StopChangingValue();
}

void Flag::OnFlagCapturing(Ref<FlagCapturingArgs> args) {
    if (args->flagType != flagType) return;
    bool isTakenAnew = !args->isToNeutral && args->warringGroup != currentWarringGroup;
    if (isTakenAnew) currentWarringGroup = WarringGroup::Neutral;  // nobody can begin before the other one has lost it
    _visualizer->ChangeValueTo(args->warringGroup, args->seconds, args->isToNeutral);
}

void Flag::OnFlagCapruted(Ref<FlagCapturedArgs> args, bool isRestore) {
    if (args->flagType != flagType) return;
    currentWarringGroup = args->warringGroup;
    _visualizer->CaptureBy(args->warringGroup, args->nation, isRestore);
    _audioManager->PlaySound("battle_" + LowerCase(NameOf(args->warringGroup)) + "_capture_flag");
    bool counts = args->warringGroup == WarringGroup::Player && _profileController->GetStepBattleTutorial() > 1;
    if (auto player = _gameState->GetPlayer(WarringGroup::Player); player && counts) ++player->countCapturedFlag;
}

void Flag::OnFlagCapturingRestore(Ref<FlagCapturingRestoreArgs> args) {
    if (args->flagType != flagType) return;
    currentWarringGroup = args->currentWarringGroup;
    _visualizer->ChangeRestoreValueTo(*args);
}

}
