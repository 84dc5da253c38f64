#pragma once
#include <optional>
#include "base/values/string.h"
#include "base/values/vector2.h"

namespace Engine {

// What the game asks of the machine that it runs on.
class ThisDevice {
public:
    enum class Network { None, Carrier, Local };

    static String Id();        // the same for as long as the persistent folder lives
    static String Language();  // "en"
    static Vector2 ScreenSize();
    static float Dpi();
    static Network Reachable();

    static void OpenUrl(const String& url);
    static void NeverSleep();
    static void LimitFrames(int perSecond);
    static int frameLimit;

    // Small texts that the system keeps for the game, such as the link that started it.
    static String Preference(const String& key);
    static void SetPreference(const String& key, const String& value);
    static String LastingId(const String& key);  // a random one, made when it is first asked for

    static std::optional<Network> network;  // counts instead: a server on this machine needs none
};

}
