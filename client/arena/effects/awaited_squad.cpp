#include "client/arena/effects/awaited_squad.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/restore_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_restore.h"

namespace Kestrova::Client {

void AwaitedSquad::Init(const DependencyController& arena, int squadId, bool endsWhenItComes) {
    auto end = [=, this](int other) {
        if (other == squadId) Destroy(object);
    };
    if (endsWhenItComes) {
        Hear(arena.battleUser->OnPlaySpawnCard, [=, this](Ref<SquadSpawnData> squad, WarringGroup side) {
            constexpr float UntilSeen = 0.5f;  // an enemy's squad, if at all
            if (side != WarringGroup::Enemy || squad->isVisible) end(squad->squadId);
            else if (squad->squadId == squadId) DoAfterDelay(UntilSeen, [=] { end(squadId); });
        });
        Hear(arena.battleUser->OnNotifySquadIsSeen, end);
    }
    Hear(arena.battleUser->OnSquadDestroy, end);
    if (auto* restore = arena.restoreController.Value())
        Hear(restore->OnRestoreBattle, [this](Ref<GetRestoreMatchDataArgs>) { Destroy(object); });
}

}
