#include "client/clan/info/clan_utils.h"
#include "common/strings.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {

TEST(ClanUtils, TellsWhenAMemberWasHere) {
    FreshCore game;
    for (auto* key : {"online", "years"})
        Strings::Instance().SetString("en", Format("str_clan_info_time_{0}", key), key);
    for (auto* key : {"month", "days", "hours", "minutes"})
        Strings::Instance().SetString("en", Format("str_clan_info_time_{0}", key), Format("{0} {{0}}", key));

    const int64_t minute = 60'000, day = 1440 * minute, last = 1'700'000'000'000;
    auto after = [&](int64_t passed) {
        return ClanUtils::GetLastOnlineString(false, last, DateTime::FromUnixMilliseconds(last + passed));
    };
    EXPECT_EQ(after(-day), "minutes 1");
    EXPECT_EQ(after(0), "minutes 1");
    EXPECT_EQ(after(59 * minute), "minutes 59");
    EXPECT_EQ(after(day - 1), "hours 23");
    EXPECT_EQ(after(30 * day), "days 30");
    EXPECT_EQ(after(31 * day), "month 1");
    EXPECT_EQ(after(365 * day), "month 11");
    EXPECT_EQ(after(366 * day), "years");
    EXPECT_EQ(ClanUtils::GetLastOnlineString(false, 0, {}), "n/a");
    EXPECT_EQ(ClanUtils::GetLastOnlineString(true, 0, {}), "online");
}

}
