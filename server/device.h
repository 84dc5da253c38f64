#pragma once
#include <string>

namespace Server {

// Makes a fresh device that of a prepared player, before the game starts: it then remembers what his file in
// data/players/ names. A device that remembers something already stays as it is. It needs no network, since the server
// is on it, too.
void PrepareDevice(const std::string& player);

}
