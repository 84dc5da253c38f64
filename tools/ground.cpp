#include <fstream>
#include <iostream>
#include <sstream>
#include "base/values/exceptions.h"
#include "engine/navigation/build_ground.h"

// ground content/ground/arena_1 content/navigation/arena_1: the build calls it for each file that changed.
int main(int count, char** arguments) {
    if (count != 3) return std::cerr << "ground FROM TO\n", 1;
    try {
        std::ostringstream text;
        text << std::ifstream(arguments[1]).rdbuf();
        auto data = Engine::BuildGround(text.str(), arguments[1]);
        std::ofstream out(arguments[2], std::ios::binary);
        out.write(data.data(), std::streamsize(data.size()));
        return out.good() ? 0 : 1;
    } catch (const Vantrel::Exception& fault) {
        return std::cerr << fault.what() << "\n", 1;
    }
}
