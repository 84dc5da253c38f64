#pragma once
#include <string>

namespace Engine {

// Where the game may write. Set before the first use, or left as the system has it.
struct Folders {
    static std::string persistent;  // what has to outlive the program
    static std::string temporary;   // what may be lost
};

}
