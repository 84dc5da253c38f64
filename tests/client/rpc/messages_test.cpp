#include <gtest/gtest.h>
#include <set>
#include "client/rpc/battle_pass_user/battle_pass_user.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/raid_user/raid_user.h"
#include "client/rpc/treasure_user/treasure_user.h"
#include "framework/rpc/proto_rpc_protocol.h"
#include "framework/rpc/protocol_registry.h"
#include "framework/values/codec.h"
#include "tests/filled.h"

using namespace Kestrova::Client;
using namespace Vantrel;

TEST(Messages, TravelBothWays) {
    const std::map<std::string_view, size_t> counts = {
        {"profile", 277}, {"battleUser", 83}, {"clanUser", 99}, {"raidUser", 13}, {"treasureUser", 12},
        {"battlePassUser", 15}, {"cheater", 73},
    };
    ProtoRpcProtocol protocol;
    for (auto& [component, info] : ProtocolRegistry().infoByName) {
        auto count = counts.find(component);
        EXPECT_TRUE(count == counts.end() || count->second == info.methods.infoByName.size()) << component;
        for (auto& [name, method] : info.methods.infoByName) {
            SCOPED_TRACE(std::string(component) + "." + std::string(name));
            auto sent = New<Invocation>(component, name, Filled(method.argument()));
            auto received = protocol.FromMessage(protocol.ToMessage({sent}), nullptr);
            ASSERT_EQ(received.Count(), 1);
            EXPECT_EQ(received[0]->methodName, std::string(name));
            ValueType type = {.kind = Kind::Record, .table = method.argument};
            EXPECT_TRUE(AreEqual(type, &sent->arguments, &received[0]->arguments));
        }
    }
}

TEST(Messages, ReachTheirHandlers) {
    // What the server may call without being heard.
    const std::set<std::string> unheard = {
        "profile.GetChestLootWarlord", "profile.AddFriendReturnRequestFacebook",
        "profile.UpdateAllFacebookFriendPlayerUserData", "profile.ResetArenasChallengeTime", "battlePassUser.Reserved",
    };
    Profile profile;
    BattleUser battleUser;
    ClanUser clanUser;
    RaidUser raidUser;
    TreasureUser treasureUser;
    BattlePassUser battlePassUser;
    std::pair<const char*, ClientRpc&> components[] = {
        {"profile", profile}, {"battleUser", battleUser}, {"clanUser", clanUser}, {"raidUser", raidUser},
        {"treasureUser", treasureUser}, {"battlePassUser", battlePassUser},
    };
    for (auto& [component, receiver] : components) {
        size_t heard = 0;
        for (auto& [name, method] : ProtocolRegistry().get(component).methods.infoByName) {
            auto handler = receiver.FindHandler(name);
            bool isFromServer = isupper(name[0]);
            auto fullName = component + ("." + std::string(name));
            EXPECT_EQ(handler != nullptr, isFromServer && !unheard.contains(fullName)) << fullName;
            if (!handler) continue;
            ++heard;
            EXPECT_EQ(handler->argument, method.argument) << fullName;
        }
        EXPECT_EQ(heard, receiver.Handlers().size()) << component;
    }
}
