#include "engine/outside/app_analytics.h"
#include "base/json/json.h"
#include "engine/outside/recorder.h"

namespace Engine {

String AppAnalytics::status = Available;

constexpr Recorder appAnalytics("app analytics");

void AppAnalytics::Check(std::function<void(String)> onAnswer) { onAnswer(status); }
void AppAnalytics::Collect(int minutes) {
    appAnalytics.Note("collects, sessions end after {0} minutes", minutes);
}
void AppAnalytics::SetUserId(const String& id) { appAnalytics.Note("user {0}", id); }
void AppAnalytics::SendEvent(const String& name, const Map<String, String>& parameters) {
    appAnalytics.Note("event {0} {1}", name, ToJson(parameters));
}

}
