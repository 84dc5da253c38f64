#pragma once
#include "framework/values/event.h"
#include "framework/values/map.h"
#include "framework/values/string.h"

namespace Engine {

// Switches that the makers of the game turn from afar.
class RemoteSettings {
public:
    static bool GetBool(const String& name, bool otherwise);
    static void Update(Map<String, bool> values);  // new values came
    static Event<> onUpdated;
};

}
