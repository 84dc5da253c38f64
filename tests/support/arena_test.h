#pragma once
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/init/network_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "engine/scenes/find.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

// A battle in the real scene, where the test makes the server's calls.
class ArenaTest : public LoggedIn {
protected:
    void SetUp() override { Enter("arena_1"); }

    void Enter(const char* arena) {
        ArenaLoader::arenaName = arena;
        ArenaLoader::arenaSide = BattleInfo::ArenaSide::Front;
        Scenes::Load("arena");
        game.Frames(3);
        FindFirst<NetworkController>()->SetEnabled(false);  // there is no line to watch
        field = FindFirst<SquadsController>();
    }
    static Ref<SquadSpawnData> SquadOf(int id, SquadInfo::SquadType type, Vector2 place = {}, float hp = 100) {
        auto data = New<SquadSpawnData>();
        data->squadId = id;
        data->squadType = type;
        data->squadSpawnPosition = place;
        data->squadCombatants.Add(New<CombatantSpawnData>(0, type, Vector2(), hp, hp));
        return data;
    }

    BattleUser* calls = game.Get<BattleUser>();
    SquadsController* field = nullptr;
};

}
