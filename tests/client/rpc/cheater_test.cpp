/*
 * Pins down the bytes of these argument records, so that a change of field order or type shows up.
 */
#include "client/rpc/cheater/arguments.h"
#include "tests/support/record_bytes.h"

namespace Kestrova::Client {

TEST(Cheater, WritesTheAgreedBytes) {
    EXPECT_EQ(Bytes(New<CheaterWinArgs>("")), "02 0A 00");
    EXPECT_EQ(Bytes(New<CheaterAddRaidBattleArgs>(-1)), "0B 08 FF FF FF FF FF FF FF FF FF 01");
    EXPECT_EQ(Bytes(New<CheaterEditTimerChestArgs>(60, 2)), "04 08 3C 10 02");
    EXPECT_EQ(Bytes(New<CheaterResExperienceArgs>(100, "add")), "07 08 64 12 03 61 64 64");
    // The length of the rest comes first, then each field's tag and value. 3600 is written as 90
    // 1C: 16 + 28 * 128.
    EXPECT_EQ(Bytes(New<CheaterClanBuildIndexTimerArgs>(0, 3600)), "05 08 00 10 90 1C");
    EXPECT_EQ(Bytes(New<CheaterAddChestArgs>(ChestType::None)), "0B 08 FF FF FF FF FF FF FF FF FF 01");
    EXPECT_EQ(Bytes(New<CheaterUpdateCardsOnDeckArgs>("", List<CardInfo::CardType>())), "02 0A 00");
    EXPECT_EQ(Bytes(New<CheaterReplaceAccessTokenArgs>("", "", nullptr)), "04 0A 00 12 00");
}

}
