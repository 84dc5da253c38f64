#include "engine/outside/notifications.h"
#include <set>
#include "engine/outside/device.h"
#include "engine/outside/recorder.h"

namespace Engine {

bool Notifications::isAllowed = true;

static std::set<int> scheduled;

constexpr Recorder notifications("notifications");

void Notifications::RegisterChannel(
    const String& id, const String& name, const String& description, Importance importance) {
    notifications.Note("channel {0} of importance {1}: {2}, {3}", id, int(importance), name, description);
}
// Once the player has answered, nobody asks him again.
Notifications::Permission Notifications::AskPermission() {
    if (auto answer = ThisDevice::Preference("notifications"); !answer.IsNull()) isAllowed = answer == "allowed";
    return isAllowed ? Permission::Allowed : Permission::Denied;
}
bool Notifications::IsAllowed() { return isAllowed; }
void Notifications::Schedule(int id, const String& channel, const Notice& notice) {
    scheduled.insert(id);
    notifications.Note("schedule {0} on {1} at {2}: \"{3}\" {4} {5} {6} {7}", id, channel, notice.localTicks,
                       notice.title, notice.text, notice.smallIcon, notice.largeIcon,
                       notice.isBigText ? "as big text" : "");
}
void Notifications::Cancel(int id) {
    if (scheduled.erase(id)) notifications.Note("cancel {0}", id);
}
void Notifications::CancelAll() {
    scheduled.clear();
    notifications.Note("cancel all");
}
String Notifications::Status(int id) { return scheduled.contains(id) ? "Scheduled" : "Unavailable"; }
void Notifications::OpenSettings() {
    notifications.Note("opens the settings");
    isAllowed = !isAllowed;
    ThisDevice::SetPreference("notifications", isAllowed ? "allowed" : "denied");
}

}
