#include "client/arena/effects/awaited_squad.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/restore_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_restore.h"

namespace Kestrova::Client {

void AwaitedSquad::Init(const DependencyController& arena, int squadId, bool endsWhenItComes) {
    constexpr float UntilSeen = 0.15f;  // an enemy's squad, a tick after it has come
    if (endsWhenItComes)
        Hear(arena.battleUser->OnPlaySpawnCard, [=, this](Ref<SquadSpawnData> squad, WarringGroup side) {
            if (squad->squadId != squadId) return;
            DoAfterDelay(side == WarringGroup::Enemy ? UntilSeen : 0, [this] { Destroy(object); });
        });
    Hear(arena.battleUser->OnSquadDestroy, [=, this](int other) {
        if (other == squadId) Destroy(object);
    });
    if (auto* restore = arena.restoreController.Value())
        Hear(restore->OnRestoreBattle, [this](Ref<GetRestoreMatchDataArgs>) { Destroy(object); });
}

}
