#include "client/arena/controllers/sudden_death_controller.h"
#include <limits>
#include "client/arena/controllers/squads_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_setup.h"
#include "client/rpc/profile/profile.h"
#include "common/camera_utils.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

constexpr int SuddenDeath = 1;
constexpr int Day = 24 * 3600 * 10;  // ticks

void SuddenDeathController::OnEnabled() {
    Hear(_battleUser->OnGetMatchAddTime, &SuddenDeathController::OnGetMatchAddTime);
    Hear(_profile->OnFinishBattle, &SuddenDeathController::RemoveMarks);
    Hear(_profile->OnGameResultEventAlps, &SuddenDeathController::RemoveMarks);
    Hear(_profile->OnGameResultEventRates, &SuddenDeathController::RemoveMarks);
}

// The server's hit points decide; these hits only let the bases shake.
void SuddenDeathController::OnGetMatchAddTime(Ref<GetMatchAddTimeArgs> args) {
    if (args->matchStage != SuddenDeath) return;
    int hits = std::clamp(args->time, 0, Day) * 10;  // more than the stage has ticks: the match ends them
    RemoveMarks();
    std::vector<Combatant*> bases;
    float leastHp = std::numeric_limits<float>::max();
    for (auto& squad : _squadsController->squads) {
        if (!squad || squad->squadType != SquadInfo::SquadType::Base || !squad->GetMainCombatant()) continue;
        bases.push_back(squad->GetMainCombatant());
        leastHp = std::min(leastHp, bases.back()->maxHp);
    }
    for (auto* base : bases) {
        auto place = base->object->WorldPosition();
        _spawnObjects.emplace_back(ObjectPool::Take(fire->Top(), place));
        auto* mark = _spawnObjects.emplace_back(ObjectPool::Take(skull->Top(), object)).Get();
        mark->rectangle->anchoredPosition = CameraUtils::GetScreenPosition(*object->GetAbove<Canvas>(), place);
        Start(Hit(base, leastHp * hits / 100, hits));
    }
    _audioManager->PlaySound("battle_start_sudden_death");
}

Routine SuddenDeathController::Hit(Link<Combatant> base, float damage, int times) {
    for (; times > 0 && base && !base->isDead; --times) {
        base->TakeDamage(damage, 0);
        co_await Seconds(0.1f);
    }
}

void SuddenDeathController::RemoveMarks() {
    StopAllRoutines();
    for (auto& mark : std::exchange(_spawnObjects, {})) ObjectPool::GiveBack(mark);
}

}
