// What a battle costs: 10, 30 and 60 squads that march and shoot, without drawing.
//     build/play/battle_bench
//     build/play/battle_bench 30 5 battle.png    a picture of 30 squads after 5 seconds
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <new>
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/init/login_tables.h"
#include "client/init/network_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/profile/login_snapshot.h"
#include "client/rpc/profile/profile.h"
#include "common/triggers/trigger_system.h"
#include "engine/frame/frame.h"
#include "engine/scenes/find.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"
#include "engine/values/random.h"
#include "engine/window/display.h"
#include "server/player.h"

static long allocations;
void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

using namespace Kestrova;
using namespace Kestrova::Client;

namespace {

void LogIn() {
    auto player = Server::Player::Load("regular");
    auto& login = *player;
    Core::Resolve<LoginTables>()->Fill(login);
    Core::Resolve<LoginTables>()->FillOnce(login);
    auto& controller = *Core::Resolve<ProfileController>();
    controller.profileData = New<ProfileData>(*controller.playerData, *Core::Resolve<GlobalController>(),
                                              *Core::Resolve<TriggerSystem>(), login);
}

Ref<SquadSpawnData> Squad(int id, SquadInfo::SquadType type, Vector2 place, int soldiers) {
    auto data = New<SquadSpawnData>();
    data->squadId = id;
    data->squadType = type;
    data->sizeRadius = 5;
    data->speed = 8;
    data->damage = 20;
    data->attackDelay = 1.2f;
    data->attackRadius = 30;
    data->squadSpawnPosition = place;
    data->isVisible = true;
    for (int i = 0; i < soldiers; ++i)
        data->squadCombatants.Add(New<CombatantSpawnData>(i, type, Vector2{i % 4 * 6.f - 9, i / 4 * 7.f - 4}, 1e5f, 1e5f));
    return data;
}

void Fill(int squads) {
    auto& battle = *Core::Resolve<BattleUser>();
    using Type = SquadInfo::SquadType;
    Random::Seed(1);
    battle.OnPlaySpawnCard(Squad(1, Type::Base, {0, -112}, 1), WarringGroup::Player);
    battle.OnPlaySpawnCard(Squad(2, Type::Base, {0, 112}, 1), WarringGroup::Enemy);
    for (int i = 0; i < squads; ++i) {
        bool isEnemy = i % 2;
        auto type = Type(i * 7 % int(Type::Base));
        int soldiers = i % 3 == 0 ? 1 : 8;
        battle.OnPlaySpawnCard(Squad(10 + i, type, {Random::Range(-75.f, 75.f), (isEnemy ? 1 : -1) * Random::Range(15.f, 85.f)},
                                     soldiers), isEnemy ? WarringGroup::Enemy : WarringGroup::Player);
    }
    for (int i = 0; i < squads; ++i) {
        battle.OnMoveToPoint(New<MoveToPointArgs>(10 + i, Vector2{Random::Range(-75.f, 75.f), Random::Range(-60.f, 60.f)}));
        battle.OnCombatantShot(New<CombatantShotArgs>(10 + i, 10 + (i ^ 1) % squads));
        battle.OnUpdateFowRadius(10 + i, 35);
    }
}

void Enter(int squads) {
    Scenes::Load("arena");
    for (int i = 0; i < 5; ++i) Frame::Run();
    FindFirst<NetworkController>()->SetEnabled(false);  // there is no line to watch
    Fill(squads);
}

void Measure(int squads) {
    Enter(squads);
    for (int i = 0; i < 60; ++i) Frame::Run();
    constexpr int Frames = 300;
    long before = allocations;
    auto begin = std::chrono::steady_clock::now();
    for (int i = 0; i < Frames; ++i) Frame::Run();
    std::chrono::duration<double, std::milli> spent = std::chrono::steady_clock::now() - begin;
    std::printf("%d squads: %.3f ms a frame, %.1f allocations\n", squads, spent.count() / Frames,
                double(allocations - before) / Frames);
}

}

int main(int count, char** arguments) {
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Clock::UseManual(1 / 60.f);
    LogIn();
    ArenaLoader::arenaName = std::getenv("ARENA") ? std::getenv("ARENA") : "arena_1";
    if (count == 4) {
        Display display("Tolvane", 1080, 1920);
        Enter(std::atoi(arguments[1]));
        for (double end = Clock::Time() + std::atof(arguments[2]); Clock::Time() < end;) display.RunFrame();
        display.SavePicture(arguments[3]);
    } else for (int squads : {10, 30, 60}) Measure(squads);
    Core::Destroy();
}
