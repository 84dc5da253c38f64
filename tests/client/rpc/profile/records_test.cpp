#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/daily.h"
#include "client/rpc/profile/friendly_battle.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/profile/rewards.h"
#include "tests/support/record_bytes.h"

namespace Kestrova::Client {

TEST(Profile, RecordsHaveTheAgreedBytes) {
    EXPECT_EQ(Bytes(New<ReadyGetRestoreDataArgs>("")), "02 0A 00");
    EXPECT_EQ(Bytes(New<GetBonusRewardArgs>(0)), "02 08 00");
    EXPECT_EQ(Bytes(New<TryGetRewardTaskArgs>("main")), "06 0A 04 6D 61 69 6E");
    EXPECT_EQ(Bytes(New<GetRewardChestArgs>(ChestType::Season, nullptr, 0, 0, MailSourceType::Mail)),
              "08 08 10 18 00 20 00 28 00");
    EXPECT_EQ(Bytes(New<EndOfferFriendlyBattleAnswerArgs>(false)), "02 08 00");
    EXPECT_EQ(Bytes(New<AddFriendUnsuccessfullyArgs>(ClanInfo::AddFriendUnsuccessfullyType::NoSuchUser, "")),
              "04 08 01 12 00");
}

}
