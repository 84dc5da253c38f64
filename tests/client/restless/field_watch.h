#pragma once
#include <map>
#include <string>

namespace Server { class Battle; }

namespace Kestrova::Client {

// An eye on the field: whether it shows the battle that is played.
class FieldWatch {
public:
    // What the field has shown wrongly for some seconds of the battle, a line each: "Enemy's Rookie 7, soldiers: 3, the
    // battle has 2". The server's battle may be none; one that is played on the device is found there.
    std::string Differences(const Server::Battle* onServer);

private:
    std::map<std::string, int> since;  // of what is wrong now, the tick since which it is
};

}
