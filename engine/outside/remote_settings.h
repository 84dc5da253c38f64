#pragma once
#include "base/values/event.h"
#include "base/values/map.h"
#include "base/values/string.h"

namespace Engine {

// Switches that the makers of the game turn from afar.
class RemoteSettings {
public:
    static bool GetBool(const String& name, bool otherwise);
    static void Update(Map<String, bool> values);  // new values came
    static Event<> onUpdated;
};

}
