#pragma once
#include <functional>
#include "base/values/list.h"
#include "base/values/map.h"
#include "base/values/string.h"

namespace Engine {

class Facebook {
public:
    static void Initialise(std::function<void()> onReady);
    static void ActivateApp();
    static void LogEventsByItself();

    static void UseNativeShareDialog();
    // Gives the user's id; absent when the player was not logged in.
    static void LogIn(const List<String>& permissions, std::function<void(String userId)> onResult);
    static void LogOut();
    static bool IsLoggedIn();
    static void SendEvent(const String& name, int valueToSum = 0, const Map<String, String>& parameters = {});

    static bool isInitialised;  // since the process began
    static String answer;       // the user id that the next log-in gives; absent: it fails
};

}
