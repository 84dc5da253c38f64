#include "framework/rpc/proto_rpc_protocol.h"
#include <gtest/gtest.h>
#include "base/log/log.h"
#include "base/values/wire.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/string_argument.h"
#include "tests/support/hex.h"

using namespace Vantrel;

// What the calls are, with the texts that they carry.
static std::string Names(const List<Ref<Invocation>>& calls) {
    std::string names;
    for (auto& call : calls) {
        names += (names.empty() ? "" : " ") + call->componentId + "." + call->methodName;
        if (auto text = As<StringArgument>(call->arguments)) names += "(" + text->text + ")";
        else if (auto user = As<SetUserIdArguments>(call->arguments)) names += "(user " + user->userId + ")";
        else if (call->arguments) names += "()";
    }
    return names;
}

TEST(ProtoRpcProtocol, WritesAndReadsTheAgreedFrames) {
    auto call = [](String component, String method, Ref<Record> argument = nullptr) {
        return New<Invocation>(component, method, argument);
    };
    Ref<Record> empty = New<EmptyArgs>();
    struct {
        List<Ref<Invocation>> calls;
        const char* frame;
        const char* names;
    } cases[] = {
        {{}, "00", ""},
        {List<Ref<Invocation>>(nullptr), "00", ""},
        {{Ref<Invocation>()}, "02 0A 00", ""},
        {{call("matchFinder", "findMatch", empty)}, "08 0A 06 08 0D 10 01 1A 00", "matchFinder.findMatch()"},
        {{call("matchFinder", "findMatch")}, "06 0A 04 08 0D 10 01", "matchFinder.findMatch"},
        {{call("matchFinder", "findMatch", empty), call("matchFinder", "closeSearchMatch", empty)},
         "10 0A 06 08 0D 10 01 1A 00 0A 06 08 0D 10 04 1A 00",
         "matchFinder.findMatch() matchFinder.closeSearchMatch()"},
        {{call("echo", "Pong", New<StringArgument>("ok"))}, "0A 0A 08 08 0B 10 02 1A 02 6F 6B", "echo.Pong(ok)"},
        {{call("profile", "RestartGame", New<StringArgument>("abc"))},
         "0C 0A 0A 08 0C 10 8D 01 1A 03 61 62 63", "profile.RestartGame(abc)"},
        {{call("profile", "SetUserId", New<SetUserIdArguments>("u1"))},
         "0D 0A 0B 08 0C 10 8A 01 1A 04 0A 02 75 31", "profile.SetUserId(user u1)"},
    };
    ProtoRpcProtocol protocol;
    for (auto& [calls, frame, names] : cases) {
        EXPECT_EQ(Hex(protocol.ToMessage(calls)), frame);
        EXPECT_EQ(Names(protocol.FromMessage(FromHex(frame), nullptr)), names);
    }
}

TEST(ProtoRpcProtocol, ReadsAllOfAFrameOrNothing) {
    struct {
        const char* frame;
        const char* names;  // none: the frame can't be read
    } cases[] = {
        {"", ""},
        {"06 0A 04 08 0D 10 01 FF FF", "matchFinder.findMatch"},              // what follows the list is not read
        {"08 10 05 0A 04 08 0D 10 01", "matchFinder.findMatch"},              // an unknown field of the list
        {"08 0A 00 0A 04 08 0D 10 01", "matchFinder.findMatch"},              // an empty call
        {"06 0A 04 18 0D 20 01", ""},                                         // neither component nor method
        {"0C 0A 04 08 0D 10 01 0A 04 08 63 10 01", nullptr},                  // the second component is unknown
        {"0C 0A 04 08 0D 10 01 0A 04 08 0D 10 63", nullptr},                  // the second method is unknown
        {"04 0A 02 08 0D", nullptr},                                          // ends before its method
        {"08 0A 06 18 0D 20 01 1A 00", nullptr},                              // an argument without a method
        {"06 0A 04 08 0D 10", nullptr},                                       // cut off
        {"09 0A 07 08 0D 10 09 1A 05 0A", nullptr},                           // the argument is cut off
        {"08 0A 06 08 0C 10 8D 01 1A", nullptr},                              // a text is missing
    };
    ProtoRpcProtocol protocol;
    for (auto& [frame, names] : cases)
        if (names) EXPECT_EQ(Names(protocol.FromMessage(FromHex(frame), nullptr)), names) << frame;
        else EXPECT_THROW(protocol.FromMessage(FromHex(frame), nullptr), Exception) << frame;
}

TEST(ProtoRpcProtocol, SendsNothingThatItCannotWrite) {
    ProtoRpcProtocol protocol;
    Ref<Invocation> cases[] = {
        New<Invocation>("nobody", "findMatch"),
        New<Invocation>("matchFinder", "FindMatch"),
        New<Invocation>("auth", "login", New<EmptyArgs>()),
        New<Invocation>("echo", "Pong", New<EmptyArgs>()),
        New<Invocation>("profile", "SetUserId", New<SetUserIdArguments>()),  // its text is absent
    };
    static std::string logged;
    auto output = std::exchange(Log::output, [](std::string_view, std::string_view line) { logged = line; });
    for (auto& call : cases) {
        EXPECT_TRUE(protocol.ToMessage({call}).IsNull()) << call->methodName;
        EXPECT_TRUE(std::exchange(logged, "").starts_with("[ToMessageByte] message: "));
    }
    Log::output = output;
}

// Two bytes of a damaged message can make a record of a kilobyte.
TEST(ProtoRpcProtocol, ReadsNoMoreRecordsThanAServerSends) {
    auto withEmptyItems = [](int count, int method, int field) {
        WireWriter out;
        for (int i = 0; i < count; ++i) {
            out.Length(out.Size());
            out.Tag(field, WireType::Length);
        }
        out.Length(0);
        out.Tag(3, WireType::Length);
        out.Varint(method);
        out.Tag(2, WireType::Varint);
        out.Varint(12);
        out.Tag(1, WireType::Varint);
        out.Length(0);
        out.Tag(1, WireType::Length);
        out.Length(0);
        return std::string(out.Bytes());
    };
    ProtoRpcProtocol protocol;
    EXPECT_EQ(Names(protocol.FromMessage(withEmptyItems(150'000, 167, 1), nullptr)), "profile.SendTopUsers()");
    EXPECT_THROW(protocol.FromMessage(withEmptyItems(200'000, 167, 1), nullptr), WireException);
    EXPECT_THROW(protocol.FromMessage(withEmptyItems(200'000, 178, 2), nullptr), WireException) << "texts of emoji";
    List<Ref<Invocation>> calls;
    for (int i = 0; i <= 200'000; ++i) calls.Add(New<Invocation>("matchFinder", "findMatch"));
    EXPECT_THROW(protocol.FromMessage(protocol.ToMessage(calls), nullptr), WireException);
}
