#pragma once

namespace Engine {

// The phone's short trembling that confirms something.
class Haptics {
public:
    static bool IsSupported() { return isSupported; }
    static void Success();
    static void Error();

    static inline bool isSupported = true;  // tests change it
};

}
