#pragma once
#include <functional>
#include "base/values/map.h"
#include "base/values/string.h"

namespace Engine {

// The service that watches how the application fares. It may lack what it needs on a device.
class AppAnalytics {
public:
    static constexpr const char* Available = "Available";
    // The answer may come on a worker thread.
    static void Check(std::function<void(String status)> onAnswer);
    static void Collect(int sessionMinutes);
    static void SetUserId(const String& id);
    static void SendEvent(const String& name, const Map<String, String>& parameters);

    static String status;  // what Check answers; tests change it
};

}
