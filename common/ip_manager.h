#pragma once
#include "base/values/enumeration.h"
#include "base/values/list.h"
#include "base/values/string.h"

namespace Kestrova::Client {

struct IpManager {
    MEMBER_PLAIN_ENUM(ADDRESSFAM, IPv4, IPv6)
    // The device's own addresses. Those of IPv4 that it gave itself for want of a network (169.254) are left out.
    // Absent when the system doesn't know the family.
    static List<String> GetIpList(ADDRESSFAM family);
};

}
