#pragma once
#include <string>

namespace Kestrova::Client {

class ProfileController;

// What the player has, by the server and on his device, as JSON for whoever looks into a fault. His keys are blank:
// whoever reads an exported log may not log in as him.
std::string CheaterProfile(const ProfileController& profile);

}
