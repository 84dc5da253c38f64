#include <gtest/gtest.h>
#include "base/values/codec.h"
#include "base/values/record_table.h"
#include "client/rpc/match_finder/match_arguments.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/session_arguments.h"

namespace Kestrova::Client {
namespace {

template <class R> std::string Write(Ref<R> record) {
    WireWriter out;
    Codec<R>::Write(out, record);
    return std::string(out.Bytes());
}
template <class R> Ref<R> Read(std::string_view bytes) {
    WireReader in(bytes);
    return Codec<R>::Read(in);
}

TEST(Arguments, RequestsHoldTheirCallbacksWhenPresent) {
    EXPECT_EQ(Write(New<GetServerTimeArguments>()), std::string(1, '\0'));
    EXPECT_EQ(Write(New<GetServerTimeArguments>(New<Callback>("time", "setServerTime"))),
              "\x17\x0a\x15\x0a\x04time\x12\x0dsetServerTime");
    EXPECT_EQ(Write(New<FindMatchEventArgs>("", 2, nullptr)), std::string("\x04\x0a\x00\x10\x02", 5));
}

TEST(Arguments, TheTwoUserIdsOfALoginStayHere) {
    auto login = New<LoginArguments>("token", "device", "1.0", nullptr, nullptr, nullptr);
    auto bytes = Write(login);
    login->userId = login->localUserId = "7";
    EXPECT_EQ(Write(login), bytes);
    EXPECT_TRUE(Read<LoginArguments>(bytes)->userId.IsNull());
}

TEST(Arguments, AnEmptyMessageReadsAsItsDefaults) {
    std::string_view empty("\0", 1);
    auto session = Read<SetSessionInfoArguments>(empty);
    EXPECT_TRUE(session->sessionId.IsNull());
    EXPECT_FALSE(session->serverComponentNames.IsNull());
    EXPECT_EQ(Read<MatchFoundArgs>(empty)->battleType, BattleType::None);
    EXPECT_EQ(Read<MatchFoundArgs>("\x02\x20\x08")->battleType, BattleType::None);
    EXPECT_EQ(Read<MatchFoundArgs>("\x02\x20\x07")->battleType, BattleType::TryGermanDeck);
    EXPECT_TRUE(Read<EmptyArgs>("\x02\x08\x01"));
}

}
}
