#pragma once
#include "base/log/log.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/init/login_tables.h"
#include "common/triggers/trigger_system.h"
#include "framework/core.h"
#include "server/player.h"

// The game has a player then, as after a login, but no server.
inline void LogIn(const char* name) {
    using namespace Kestrova;
    using namespace Kestrova::Client;
    Log::output = [](auto, auto) {};
    auto player = Server::Player::Load(name);
    Core::Resolve<LoginTables>()->Fill(*player);
    Core::Resolve<LoginTables>()->FillOnce(*player);
    auto& controller = *Core::Resolve<ProfileController>();
    controller.profileData = New<ProfileData>(*controller.playerData, *Core::Resolve<GlobalController>(),
                                              *Core::Resolve<TriggerSystem>(), *player);
}
