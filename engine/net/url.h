#pragma once
#include <string>

namespace Engine {

// The parts of an address such as wss://game.example:8443/pvp?x=1
struct Url {
    std::string scheme;  // in lower case
    std::string host;
    std::string port;    // that of the scheme where the address has none
    std::string target;  // path and query, "/" at least

    explicit Url(const std::string& text);
};

}
