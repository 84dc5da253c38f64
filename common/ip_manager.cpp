#include "common/ip_manager.h"
#include <arpa/inet.h>
#include <ifaddrs.h>
#include <sys/socket.h>
#include <unistd.h>

namespace Kestrova::Client {

static bool KnowsIPv6() {
    int probe = socket(AF_INET6, SOCK_DGRAM, 0);
    if (probe >= 0) close(probe);
    return probe >= 0;
}

List<String> IpManager::GetIpList(ADDRESSFAM family) {
    bool isNew = family == ADDRESSFAM::IPv6;
    if (isNew && !KnowsIPv6()) return nullptr;
    List<String> addresses;
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return addresses;
    for (auto* one = all; one; one = one->ifa_next) {
        if (!one->ifa_addr || one->ifa_addr->sa_family != (isNew ? AF_INET6 : AF_INET)) continue;
        const void* address = isNew ? (const void*)&reinterpret_cast<sockaddr_in6*>(one->ifa_addr)->sin6_addr
                                    : &reinterpret_cast<sockaddr_in*>(one->ifa_addr)->sin_addr;
        char text[INET6_ADDRSTRLEN];
        inet_ntop(one->ifa_addr->sa_family, address, text, sizeof text);
        if (isNew || !String(text).Contains("169.254")) addresses.Add(text);
    }
    freeifaddrs(all);
    return addresses;
}

}
