#include "client/arena/controllers/battle_ending_controller.h"
#include "client/arena/battleparts/flags_controller.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/ui/arena_timer.h"
#include "client/arena/ui/battle_notices.h"
#include "client/arena/ui/chest_reward_panel.h"
#include "client/common/audio/audio_manager.h"
#include "client/rpc/profile/battle_result.h"
#include "common/camera_utils.h"
#include "engine/motion/moves.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

constexpr float MedalHeight = 30;
constexpr float SecondsBetweenFlags = 0.1f, SecondsOfMedals = 3.2f;
constexpr float ZoomAfter = 1.2f, MoveAfter = 1.8f;

void BattleEndingController::OnEnabled() {
    if (!ArenaLoader::IsEvent()) return;
    auto panelOf = [this](WarringGroup side) {
        return side == WarringGroup::Player ? playerVictoryWarningPanel.Get() : enemyVictoryWarningPanel.Get();
    };
    if (_arenaTimer)
        Hear(_arenaTimer->TimeEnding, [this](auto side) { battleWarningWindow->Show(side); });
    if (!_victoryPanel) return;
    Hear(_victoryPanel->VictoryEnding, [=](auto side) { panelOf(side)->ShowEndingEffect(); });
    Hear(_victoryPanel->VictoryBecameAlmostZero, [=](auto side) { panelOf(side)->ShowZeroEffect(); });
}

// Whoever has won by points leaves some time on the clock, which would go on counting.
void BattleEndingController::StopWarnings() {
    if (_arenaTimer) _arenaTimer->Stop();
    battleWarningWindow->Hide();
    playerVictoryWarningPanel->StopEffects();
    enemyVictoryWarningPanel->StopEffects();
}

void BattleEndingController::CompleteBattle(Ref<GameResultArgs> args) {
    if (ArenaLoader::IsEvent()) StopWarnings();
    if (args->playerMedals >= 0) flagsToMedalsWindow->Show();
    bool isBase = args->gameResultsType == GameResultsType::DestroyBase;
    if (args->playerMedals > 0 && isBase) TakeMedalsFromBase();
    else if (args->playerMedals > 0) TakeMedalsFromFlags();
    DoAfterDelay(_medalsFromBase.empty() ? 0 : SecondsOfMedals, [=, this] {
        _chestRewardPanel->Show(*args, _playerController->enemyName);
        if (isBase) flagsToMedalsWindow->Hide();  // the result has medals of its own
    });
}

void BattleEndingController::TakeMedalsFromBase() {
    auto& squads = *_squadsController;
    Link<Squad> enemys = squads.GetSquadByTypeAndWarringGroup(SquadInfo::SquadType::Base, WarringGroup::Enemy);
    for (auto& fallen : squads.destroyedBase)
        if (fallen && fallen->warringGroup == WarringGroup::Enemy) enemys = fallen;
    if (!enemys) return;
    _medalsFromBase.emplace_back(PlaceMedal(enemys->Position()));
    DoAfterDelay(ZoomAfter, [this] { ZoomMedalsFromBase(); });
    DoAfterDelay(MoveAfter, [this] { MoveMedalsToStartPosition(int(_zoomMedals.size())); });
}

void BattleEndingController::TakeMedalsFromFlags() {
    float delay = 0;
    for (auto& flag : _flagsController->flags) {
        if (!flag || flag->currentWarringGroup != WarringGroup::Player) continue;
        DoAfterDelay(delay, [this, place = flag->pole->WorldPosition()] {
            _medalsFromFlags.emplace_back(PlaceMedal(place));
            ObjectPool::Take(flagToMedalEffect->Top(), place);
        });
        delay += SecondsBetweenFlags;
    }
}

SceneObject* BattleEndingController::PlaceMedal(Vector3 place) {
    auto* window = flagsToMedalsWindow->object;
    auto* medal = ObjectPool::Take(flagToMedalPrefab->Top(), flagsToMedalsWindow->medalsParent);
    medal->rectangle->anchoredPosition =
        CameraUtils::GetScreenPosition(*window->GetAbove<Canvas>(), place + Vector3{0, MedalHeight, 0});
    _audioManager->PlaySound("battle_show_medal_from_flag");
    return medal;
}

void BattleEndingController::Zoom(Medals& medals, int times) {
    for (auto& medal : std::exchange(medals, {})) {
        for (int i = 0; i < times; ++i)
            _zoomMedals.emplace_back(ObjectPool::Take(zoomMedalPrefab->Top(), flagsToMedalsWindow->medalsParent))
                ->SetWorldPosition(medal->WorldPosition());
        ObjectPool::GiveBack(medal);
    }
}

void BattleEndingController::MoveMedalsToStartPosition(int totalMedals) {
    for (size_t i = 0; i < _zoomMedals.size(); ++i)
        if (auto place = flagsToMedalsWindow->GetStartMedalPosition(totalMedals, int(i)))
            Move(_zoomMedals[i], *place, 1);
}

}
