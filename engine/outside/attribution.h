#pragma once
#include <functional>
#include "base/values/map.h"
#include "base/values/string.h"

namespace Engine {

// The service that tells which advertisement brought the player.
class Attribution {
public:
    static void SetDebug(bool isOn);
    static void Initialise(const String& developerKey, const String& appId);
    static void SetCustomerId(const String& id);
    static void Start();
    static void SendEvent(const String& name, const Map<String, String>& parameters);
    static String InstallationId();  // known to nobody else: the server knows the device by another name
    static void SetStopped(bool isStopped);

    static std::function<void(String result)> onAccepted;  // the service may start
};

}
