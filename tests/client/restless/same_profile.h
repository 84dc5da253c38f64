#pragma once
#include <string>

namespace Kestrova::Client {

class ProfileData;

// What the client believes of the player beside what the server has, where they differ: "/cards/DeployRookie/cardLevel:
// 3, the server has 2". Leaves out what differs on purpose.
std::string Differences(const ProfileData& client, const ProfileData& server);
std::string Written(const ProfileData& data);  // all that Differences compares

}
