#pragma once
#include "base/values/string.h"

namespace Engine {

// Notices that the system shows while the game is closed. Scheduling an id again replaces its notice.
class Notifications {
public:
    enum class Permission { Pending, Allowed, Denied };

    static void RegisterChannel(const String& id, const String& name, const String& description);
    static Permission AskPermission();  // Pending until the player has answered
    static bool IsAllowed();
    static void Schedule(int id, const String& channel, const String& text, int64_t localTicks);
    static void Cancel(int id);
    static void CancelAll();
    static String Status(int id);
    static void OpenSettings();

    static bool isAllowed;  // what the player has answered; tests change it
};

}
