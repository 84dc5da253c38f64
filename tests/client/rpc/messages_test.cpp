#include <gtest/gtest.h>
#include <map>
#include "base/values/codec.h"
#include "framework/rpc/proto_rpc_protocol.h"
#include "framework/rpc/protocol_registry.h"
#include "tests/support/filled.h"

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
