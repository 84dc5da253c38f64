#include "client/rpc/cheater/arguments.h"
#include <gtest/gtest.h>
#include "framework/values/codec.h"
#include "tests/hex.h"

namespace Kestrova::Client {

template <class R> static std::string Written(Ref<R> record) {
    WireWriter out;
    Codec<R>::Write(out, record);
    return Hex(out.Bytes());
}

TEST(Cheater, WritesTheAgreedBytes) {
    EXPECT_EQ(Written(New<CheaterWinArgs>("")), "02 0A 00");
    EXPECT_EQ(Written(New<CheaterAddRaidBattleArgs>(-1)), "0B 08 FF FF FF FF FF FF FF FF FF 01");
    EXPECT_EQ(Written(New<CheaterEditTimerChestArgs>(60, 2)), "04 08 3C 10 02");
    EXPECT_EQ(Written(New<CheaterResExperienceArgs>(100, "add")), "07 08 64 12 03 61 64 64");
    EXPECT_EQ(Written(New<CheaterClanBuildIndexTimerArgs>(0, 3600)), "05 08 00 10 90 1C");
    EXPECT_EQ(Written(New<CheaterAddChestArgs>(ChestType::None)), "0B 08 FF FF FF FF FF FF FF FF FF 01");
    EXPECT_EQ(Written(New<CheaterUpdateCardsOnDeckArgs>("", List<CardInfo::CardType>())), "02 0A 00");
    EXPECT_EQ(Written(New<CheaterReplaceAccessTokenArgs>("", "", nullptr)), "04 0A 00 12 00");
}

}
