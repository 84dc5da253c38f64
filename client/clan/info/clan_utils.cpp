#include "client/clan/info/clan_utils.h"
#include "common/strings.h"

namespace Kestrova::Client {

constexpr double DaysOfYear = 365.2425, DaysOfMonth = DaysOfYear / 12;

String ClanUtils::GetLastOnlineString(bool isOnline, int64_t time, DateTime serverTime) {
    if (isOnline) return Strings::Get("str_clan_info_time_online");
    if (time < 1) return "n/a";
    int64_t minutes = (serverTime - DateTime::FromUnixMilliseconds(time)).ticks / TimeSpan::PerSecond / 60;
    int64_t hours = minutes / 60, days = hours / 24;
    if (days >= DaysOfYear) return Strings::Get("str_clan_info_time_years");
    if (days >= DaysOfMonth) return Strings::Get("str_clan_info_time_month", int(days / DaysOfMonth));
    if (days >= 1) return Strings::Get("str_clan_info_time_days", days);
    if (hours >= 1) return Strings::Get("str_clan_info_time_hours", hours);
    return Strings::Get("str_clan_info_time_minutes", std::max<int64_t>(minutes, 1));
}

}
