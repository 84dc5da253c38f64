#pragma once
#include <string>

namespace Vantrel {

// A new random identifier, such as "9b2f6d0c-51e3-4b7a-8d24-0c6e1f5a7b90". An access token is made of one,
// so it comes from the system's secure source and not from the game's shared generator.
std::string NewGuid();

}
