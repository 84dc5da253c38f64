#include "engine/outside/rewarded_ads.h"
#include <cmath>
#include <set>
#include "engine/frame/frame.h"
#include "engine/outside/ad_screen.h"
#include "engine/outside/recorder.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"

namespace Engine {

Event<String> RewardedAds::onInitialised, RewardedAds::onLoaded, RewardedAds::onDisplayed, RewardedAds::onClicked,
    RewardedAds::onRevenuePaid, RewardedAds::onHidden;
Event<String, String> RewardedAds::onLoadFailed, RewardedAds::onDisplayFailed;
Event<String, String, int> RewardedAds::onRewarded;

static std::set<String> ready;

constexpr Recorder rewardedAds("rewarded ads");

// In the next frame, each by itself: a handler that fails doesn't keep the others waiting.
template <class... Told, class... Args> static void Tell(Event<Told...>& event, Args... args) {
    Frame::Post([&event, args...] { event(args...); });
}

void RewardedAds::SetKey(const String&) { rewardedAds.Note("has its key"); }
void RewardedAds::Initialise() {
    rewardedAds.Note("initialise");
    Tell(onInitialised, "1.0");
}
void RewardedAds::SetHasUserConsent(bool isTrue) { rewardedAds.Note("user consent {0}", isTrue); }
void RewardedAds::SetDoNotSell(bool isTrue) { rewardedAds.Note("do not sell {0}", isTrue); }
void RewardedAds::SetIsAgeRestrictedUser(bool isTrue) { rewardedAds.Note("age-restricted {0}", isTrue); }
void RewardedAds::SetMuted(bool isTrue) { rewardedAds.Note("muted {0}", isTrue); }

void RewardedAds::Load(const String& unit) {
    rewardedAds.Note("load {0}", unit);
    if (!hasAds) return Tell(onLoadFailed, unit, "there is none");
    ready.insert(unit);
    Tell(onLoaded, unit);
}

bool RewardedAds::IsReady(const String& unit) { return ready.contains(unit); }

void RewardedAds::Show(const String& unit, const String& placement) {
    rewardedAds.Note("show {0} for {1}", unit, placement);
    if (!ready.erase(unit)) return Tell(onDisplayFailed, unit, "none is loaded");
    if (!areShown) return Tell(onDisplayFailed, unit, "it is broken");
    Scenes::Copy(Template::Get("widgets/advertisement").Top())->Get<AdScreen>()->unit = unit;
    Tell(onDisplayed, unit);
    Tell(onRevenuePaid, unit);
}

void AdScreen::OnFrame() {
    if (seconds <= 0) return;
    seconds -= Clock::FrameTime();
    countdown->text = std::to_string(int(std::ceil(std::max(seconds, 0.f))));
    if (seconds > 0) return;
    waiting->SetActive(false);
    rewarded->SetActive(true);
}

// A phone halts the game below an advertisement. So nobody misses what his reward brings.
void AdScreen::OnDestroyed() {
    if (seconds <= 0) Tell(RewardedAds::onRewarded, unit, "reward", 1);
    Tell(RewardedAds::onHidden, unit);
}

void RewardedAds::ShowDebugger() { rewardedAds.Note("shows its debugger"); }

}
