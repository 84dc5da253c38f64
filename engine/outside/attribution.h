#pragma once
#include "framework/values/event.h"
#include "framework/values/map.h"
#include "framework/values/string.h"

namespace Engine {

// The service that tells which advertisement brought the player.
class Attribution {
public:
    static void SetDebug(bool isOn);
    static void Initialise(const String& developerKey, const String& appId);
    static void SetCustomerId(const String& id);
    static void Start();
    static void SendEvent(const String& name, const Map<String, String>& parameters);
    static String InstallationId();
    static void SetStopped(bool isStopped);

    static Event<String> onAccepted;  // the service is ready to start
};

}
