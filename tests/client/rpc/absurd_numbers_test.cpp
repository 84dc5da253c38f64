/*
 * Sends the client's handlers calls whose arguments are filled with the largest and then the
 * smallest int, and expects both a running battle and the main menu to live through them. The
 * templated Tell finds the method in the registry, builds its argument and hands it to the plain
 * Tell, which delivers it.
 */
#include <climits>
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/raid_user/raid_user.h"
#include "common/utils.h"
#include "framework/rpc/protocol_registry.h"
#include "server/battles/written_battle.h"
#include "tests/support/arena_test.h"
#include "tests/support/filled.h"

namespace Kestrova::Client {

// What a damaged server could say. Where a number overflows, the sanitiser ends the test.
class AbsurdNumbers : public ArenaTest {
protected:
    void SetUp() override {}  // each test enters by itself
    AbsurdNumbers() { profile->playerData->completedStepBattleTutorial = 2; }

    // A refusal by exception is a fair answer to such a call. An overflow that the sanitiser stops
    // is no exception, so it isn't swallowed here.
    void Tell(ClientRpc& handler, const char* component, std::string_view call, Ref<Record> argument) {
        try {
            Utils::RpcSendOnClient(handler, *New<Invocation>(component, call, argument));
        } catch (const std::exception&) {  // some of it can't be understood
        }
    }
    template <class Handler> void Tell(const char* component, std::string_view call) {
        // The lookups stand outside the try, so a misspelt component or call fails the test and
        // doesn't pass unnoticed.
        auto& methods = ProtocolRegistry().infoByName.at(component).methods.infoByName;
        for (int number : {INT_MAX, INT_MIN}) {
            Tell(*game.Get<Handler>(), component, call, Filled(methods.at(call).argument(), number));
            // Gives what the call has set off time to run before the next number comes.
            game.Pass(0.2f);
        }
    }
};

TEST_F(AbsurdNumbers, EndNoBattle) {
    server.Answer("profile.readyGetRestoreData", "[]");
    // Has to be set before the arena is entered, and a sound snapshot follows, so that the absurd
    // calls meet a battle in progress.
    game.Get<GlobalController>()->isRestoreMode = true;
    Enter("arena_1");
    Tell(*calls, "battleUser", "GetRestoreMatchData", Server::WrittenBattle("short").Snapshot());
    game.Pass(1);
    for (auto& [call, _] : ProtocolRegistry().infoByName.at("battleUser").methods.infoByName)
        if (call != "NullGameController") Tell<BattleUser>("battleUser", call);  // which leaves it
    // Shows that the calls above haven't led out of the arena.
    EXPECT_TRUE(FindFirst<ArenaLoader>());
    for (auto result : {"GameResultEventDeathTime", "GameResultEventRates"}) Tell<Profile>("profile", result);
}

TEST_F(AbsurdNumbers, EndNoMenu) {
    Scenes::Load("main_menu");
    // Lets the menu get going before the calls reach it.
    game.Frames(30);
    for (auto call : {"AddForceRewardsAfterEndSeason", "BuyOfferSaleSuccessfully", "SendRentedCard",
                      "SetRestoreMainMenuData", "UpdateShopCards", "UpgradePowerCardByAmmoSuccess"})
        Tell<Profile>("profile", call);
    Tell<ClanUser>("clanUser", "GetClanBuildRewardSuccess");
    Tell<RaidUser>("raidUser", "SetRaidInformation");
}

}
