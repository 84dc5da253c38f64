#pragma once
#include "base/values/string.h"

namespace Engine {

// Notices that the system shows while the game is closed. Scheduling an id again replaces its notice.
class Notifications {
public:
    enum class Permission { Pending, Allowed, Denied };

    enum class Importance { Low = 2, Default, High };  // as Android counts it; High pops up over the screen
    static void RegisterChannel(
        const String& id, const String& name, const String& description, Importance importance);
    static Permission AskPermission();  // Pending until the player has answered
    static bool IsAllowed();

    struct Notice {
        String title = "";
        String text;
        String smallIcon, largeIcon;
        bool isBigText = false;  // shows a long text whole
        int64_t localTicks = 0;  // when it comes
    };
    static void Schedule(int id, const String& channel, const Notice& notice);
    static void Cancel(int id);
    static void CancelAll();
    static String Status(int id);
    static void OpenSettings();  // where the player changes his answer; here that happens at once

    static bool isAllowed;  // what the player has answered; tests change it
};

}
