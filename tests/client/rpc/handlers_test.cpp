#include <gtest/gtest.h>
#include "client/rpc/battle_pass_user/battle_pass_user.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/raid_user/raid_user.h"
#include "client/rpc/treasure_user/treasure_user.h"
#include "framework/rpc/protocol_registry.h"

namespace Kestrova::Client {
namespace {

// The server's calls have a capital. Each needs a handler that takes the record which the method table names; a second
// one hears the call without it.
template <class Component> std::string Unheard(std::string_view name) {
    std::string unheard;
    Component component;
    auto& methods = ProtocolRegistry().get(name).methods;
    for (auto& [method, info] : methods.infoByName)
        if (isupper(method[0]) && !component.FindHandler(method)) unheard += std::string(method) + ' ';
    for (auto& handler : component.Handlers()) {
        if (&handler != component.FindHandler(handler.name)) continue;
        EXPECT_EQ(&handler.argument(), &methods.get(handler.name).argument()) << handler.name;
    }
    return unheard;
}

TEST(Handlers, HearEveryCallOfTheServer) {
    EXPECT_EQ(Unheard<BattlePassUser>("battlePassUser"), "Reserved ");
    EXPECT_EQ(Unheard<BattleUser>("battleUser"), "");
    EXPECT_EQ(Unheard<ClanUser>("clanUser"), "");
    EXPECT_EQ(Unheard<Profile>("profile"),
              "AddFriendReturnRequestFacebook GetChestLootWarlord ResetArenasChallengeTime "
              "UpdateAllFacebookFriendPlayerUserData ");  // nobody in the game waits for these
    EXPECT_EQ(Unheard<RaidUser>("raidUser"), "");
    EXPECT_EQ(Unheard<TreasureUser>("treasureUser"), "");
}

}
}
