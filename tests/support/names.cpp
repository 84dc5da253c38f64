#include "tests/support/names.h"
#include <cstdlib>
#include <cstring>
#include <dlfcn.h>
#include <netdb.h>

// Nor does a proxy, if this machine has one, look them up.
static const int noProxy = setenv("no_proxy", "*", true);

// Stands before the system's own look-up, which then only reads addresses.
extern "C" int getaddrinfo(const char* name, const char* port, const addrinfo* hints, addrinfo** found) {
    if (name && !strcmp(name, "slow.invalid")) {
        ++SlowName::lookUps;
        std::lock_guard wait(SlowName::lock);
        --SlowName::lookUps;
    }
    addrinfo onlyAddresses = hints ? *hints : addrinfo();
    onlyAddresses.ai_flags |= AI_NUMERICHOST;
    static const auto usual = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    return usual(name, port, &onlyAddresses, found);
}
