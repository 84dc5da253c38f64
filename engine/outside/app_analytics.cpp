#include "engine/outside/app_analytics.h"
#include "base/json/json.h"
#include "engine/outside/recorder.h"

namespace Engine {

String AppAnalytics::status = Available;

void AppAnalytics::Check(std::function<void(String)> onAnswer) { onAnswer(status); }
void AppAnalytics::Collect(int minutes) {
    Recorder::Note("app analytics", "collects, sessions end after " + std::to_string(minutes) + " minutes");
}
void AppAnalytics::SetUserId(const String& id) { Recorder::Note("app analytics", "user " + id.Text()); }
void AppAnalytics::SendEvent(const String& name, const Map<String, String>& parameters) {
    Recorder::Note("app analytics", "event " + name.Text() + " " + ToJson(parameters));
}

}
