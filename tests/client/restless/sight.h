#pragma once
#include <map>
#include <string>

namespace Kestrova::Client {

// What the player sees of the interface, by its path: a text, a picture, and whether it can't be pressed.
using Sight = std::map<std::string, std::string>;
Sight LookAtScreen();

// What stood still on two looks and stands still again on two later ones, but not as before: "/Canvas/Ammo: 20, now 35".
// Leaves out what differs on purpose.
std::string Changes(const Sight& before, const Sight& stillBefore, const Sight& after, const Sight& stillAfter);

}
