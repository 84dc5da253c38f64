#pragma once
#include "base/values/event.h"
#include "base/values/string.h"

namespace Engine {

// The service that shows advertisements for a reward. It keeps one ready for each unit that was loaded. Here each is the
// same picture, with a countdown to the reward and a cross that closes it before or after.
class RewardedAds {
public:
    static void SetKey(const String& key);
    static void Initialise();
    static void SetHasUserConsent(bool isTrue);
    static void SetDoNotSell(bool isTrue);
    static void SetIsAgeRestrictedUser(bool isTrue);
    static void SetMuted(bool isTrue);

    static void Load(const String& unit);
    static bool IsReady(const String& unit);
    static void Show(const String& unit, const String& placement);
    static void ShowDebugger();

    // What happens comes on the main thread, with the unit that it happens to.
    static Event<String> onInitialised;  // the service's version
    static Event<String> onLoaded, onDisplayed, onClicked, onRevenuePaid, onHidden;
    static Event<String, String> onLoadFailed, onDisplayFailed;  // and why
    static Event<String, String, int> onRewarded;                // and what, and how much

    // Whoever tries out the game changes these.
    static inline bool hasAds = true;    // there is one to load
    static inline bool areShown = true;  // and it can be shown
};

}
