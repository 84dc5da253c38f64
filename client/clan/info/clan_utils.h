#pragma once
#include "base/values/date_time.h"
#include "base/values/string.h"

namespace Kestrova::Client {

class ClanUtils {
public:
    // "5 days ago". The time is that of the server, in milliseconds; 0 is unknown.
    static String GetLastOnlineString(bool isOnline, int64_t time, DateTime serverTime);
};

}
