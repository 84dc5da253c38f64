#include "engine/outside/device.h"
#include <ifaddrs.h>
#include <net/if.h>
#include <SDL.h>
#include <cstdlib>
#include "base/files/safe_file.h"
#include "base/log/log.h"
#include "base/values/guid.h"
#include "engine/objects/life.h"
#include "engine/outside/folders.h"
#include "engine/outside/recorder.h"
#include "engine/window/screen.h"

namespace Engine {

int ThisDevice::frameLimit = 60;
std::optional<ThisDevice::Network> ThisDevice::network;

Vector2 ThisDevice::ScreenSize() { return Screen::size; }
float ThisDevice::Dpi() { return Screen::dpi; }

String ThisDevice::Id() { return LastingId("deviceId"); }

String ThisDevice::LastingId(const String& key) {
    String id = Preference(key);
    if (id.IsNullOrEmpty()) SetPreference(key, id = NewGuid());
    return id;
}

String ThisDevice::Language() {
    for (auto name : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (auto* value = std::getenv(name); value && std::string_view(value).size() >= 2 && value[0] != 'C')
            return std::string(value, 2);
    return "en";
}

// The machine's own interface leads nowhere else.
ThisDevice::Network ThisDevice::Reachable() {
    if (network) return *network;
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0) return Network::None;
    bool isUp = false;
    for (auto* one = first; one; one = one->ifa_next)
        isUp |= (one->ifa_flags & (IFF_UP | IFF_RUNNING | IFF_LOOPBACK)) == (IFF_UP | IFF_RUNNING);
    freeifaddrs(first);
    return isUp ? Network::Local : Network::None;
}

// A game without a window opens none elsewhere.
void ThisDevice::OpenUrl(const String& url) {
    Recorder("device").Note("opens {0}", url);
    if (SDL_WasInit(SDL_INIT_VIDEO) && SDL_OpenURL(url.c_str()) != 0)
        Log::Warning("{0} can't be opened: {1}", url, SDL_GetError());
}
void ThisDevice::NeverSleep() { Recorder("device").Note("never sleeps"); }
void ThisDevice::LimitFrames(int perSecond) { frameLimit = perSecond; }

// A file for each key, whose name holds no more than letters.
static std::string PreferencePath(const String& key) {
    std::string name;
    for (char c : key.Text())
        if (std::isalnum((unsigned char)c)) name += c;
    return Folders::persistent + "/preferences/" + name;
}

String ThisDevice::Preference(const String& key) {
    auto text = ReadFile(PreferencePath(key));
    return text ? String(*text) : String();
}

void ThisDevice::SetPreference(const String& key, const String& value) {
    Life::Guard("Keeping a preference", [&] { ReplaceFile(PreferencePath(key), value.Text()); });
}

}
