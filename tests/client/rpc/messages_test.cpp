#include <random>
#include <gtest/gtest.h>
#include "base/text/format.h"
#include "base/values/codec.h"
#include "framework/rpc/proto_rpc_protocol.h"
#include "framework/rpc/protocol_registry.h"
#include "tests/support/filled.h"

using namespace Vantrel;

// The server knows each method by its number.
TEST(Messages, KeepTheirNumbers) {
    unsigned sum = 0;
    for (auto& [component, info] : ProtocolRegistry().infoByNumber)
        for (auto& [number, method] : info->methods.infoByNumber)
            for (char c : Format("{0}.{1}{2}", component, number, method->name)) sum = sum * 31 + c;
    EXPECT_EQ(sum, 2699578602u) << "Have you only added methods, with new numbers? Then write the new sum here. "
                                   "All others must keep the numbers that they had.";
}

TEST(Messages, TravelBothWays) {
    ProtoRpcProtocol protocol;
    for (auto& [component, info] : ProtocolRegistry().infoByName)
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

TEST(Messages, MayArriveDamaged) {
    ProtoRpcProtocol protocol;
    std::mt19937 random(1);
    int unreadable = 0;
    for (auto& [component, info] : ProtocolRegistry().infoByName)
        for (auto& [name, method] : info.methods.infoByName) {
            const std::string good = protocol.ToMessage({New<Invocation>(component, name, Filled(method.argument()))});
            for (int i = 0; i < 20; ++i) {
                std::string damaged = good;
                for (int changes = random() % 4; changes >= 0; --changes) {
                    size_t place = random() % damaged.size();
                    if (random() % 4) damaged[place] = char(random());
                    else damaged.erase(place, 1 + random() % 8);
                    if (damaged.empty()) damaged = "\n";
                }
                try {
                    protocol.FromMessage(damaged, nullptr);
                } catch (const Exception&) {
                    ++unreadable;
                }
            }
        }
    EXPECT_GT(unreadable, 1000);
}
