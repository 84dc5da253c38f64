#pragma once
#include <gtest/gtest.h>
#include "base/files/safe_file.h"
#include "client/common/global_controller.h"
#include "client/common/localisation/strings_getter.h"
#include "client/common/profile/battle_pass_profile_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/profile/raid_profile_controller.h"
#include "client/common/profile/treasure_profile_controller.h"
#include "client/rpc/battle_pass_user/battle_pass_user.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/match_finder/match_finder.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/raid_user/raid_user.h"
#include "client/rpc/time_component.h"
#include "client/rpc/treasure_user/treasure_user.h"
#include "client/ui/net_notification_wnd.h"
#include "client/ui/waiting_window.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "engine/scenes/find.h"
#include "framework/config/config.h"
#include "framework/storage/local_storage.h"
#include "server/device.h"
#include "server/game_server.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {

// The whole game from its first scene on, with the stand-in server. Game time passes only by Pass.
class SessionTest : public testing::Test {
protected:
    SessionTest() { Start(); }
    ~SessionTest() override {  // the server writes into the game's folder until it ends
        game.End();
        server = nullptr;
    }

    void Start() {  // or start anew, as a new process would
        game.Restart<Profile, BattleUser, ClanUser, RaidUser, TreasureUser, BattlePassUser, MatchFinder,
                     TimeComponent, ProfileController, RaidProfileController, TreasureProfileController,
                     BattlePassProfileController, TriggerSystem>();
        game.Get<Config>()->MainWsRpcClient->url = server->Url();
    }
    // The program as one of the server's prepared players starts it: for the first time in this test, or again.
    void PlayAs(const std::string& player) {
        game.End();
        if (!ReadFile(game.folder + "/account.json")) LocalStorage::RemoveStorage();
        Server::PrepareDevice(player);
        server = std::make_unique<Server::GameServer>(Server::GameServer::Options{player, game.folder});
        Start();
        EnterMenu();
    }
    void Set(TriggerBoolParameters flag, bool value) { game.Get<TriggerSystem>()->SetBoolParameter(flag, value); }
    void Accept() { Set(TriggerBoolParameters::is_privacy_policy_end, true); }
    void LoadInit() {
        Scenes::Load("init");
        game.Frames(1, 0);
    }

    void Until(const std::function<bool()>& isSo) { ASSERT_TRUE(game.Await(isSo, 0)); }
    void Await(const std::string& request, int times = 1) {
        Until([&] { return server->Await(request, times, 0); });
    }
    // Lets arrive what is on its way, however busy the machine is.
    void Settle() {
        for (int i = 0; i < 4; ++i) {  // what arrives may lead to more
            game.Get<ClientRpcController>()->IsAlive();
            game.Frames(1, 0);
        }
    }
    void Pass(float seconds) { game.Pass(seconds); }
    void Cut() {
        server->CutOff();
        UntilReconnecting();
    }
    void UntilReconnecting() {
        auto& global = *game.Get<GlobalController>();
        int old = global.countReconnectionInSession;
        Until([&] { return !global.isConnectWithServer; });
        ASSERT_TRUE(game.Await([&] { return global.countReconnectionInSession > old; }));
    }
    void UntilConnected() {
        Until([] { return !FindFirst<WaitingWindow>()->isShowing; });
    }
    void EnterMenu() {  // as a player who has been through the tutorial
        Set(TriggerBoolParameters::is_name_player_end, true);
        EnterMenuBehindFirstBattle();
    }
    void EnterMenuBehindFirstBattle() {
        Accept();
        Set(TriggerBoolParameters::is_completed_step_0, true);
        LoadInit();
        Until([&] { return bool(game.Get<ProfileController>()->profileData); });
        Pass(3);
        ASSERT_EQ(Scenes::ActiveName(), "main_menu");
    }

    // "error_host_unreachable", or nothing
    static std::string Notice() {
        auto* notice = FindFirst<NetNotificationWnd>();
        if (!notice || !notice->isShowing) return "";
        std::string id = notice->nameText->textId;
        return id.substr(4, id.size() - 9);
    }
    static void PressOk() { CallByName(*FindFirst<NetNotificationWnd>(), "ButtonOkAction"); }

    std::unique_ptr<Server::GameServer> server = std::make_unique<Server::GameServer>();
    FreshCore game{FreshCore::Real};
};

}
