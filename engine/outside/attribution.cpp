#include "engine/outside/attribution.h"
#include "base/json/json.h"
#include "engine/outside/device.h"
#include "engine/outside/recorder.h"

namespace Engine {

std::function<void(String)> Attribution::onAccepted;

constexpr Recorder attribution("attribution");

void Attribution::SetDebug(bool isOn) { attribution.Note(isOn ? "debug on" : "debug off"); }
void Attribution::Initialise(const String&, const String& appId) { attribution.Note("initialise {0}", appId); }
void Attribution::SetCustomerId(const String& id) { attribution.Note("customer {0}", id); }
void Attribution::Start() { attribution.Note("start"); }
void Attribution::SendEvent(const String& name, const Map<String, String>& parameters) {
    attribution.Note("event {0} {1}", name, ToJson(parameters));
}
String Attribution::InstallationId() { return ThisDevice::LastingId("installationId"); }
void Attribution::SetStopped(bool isStopped) { attribution.Note(isStopped ? "stopped" : "tracking"); }

}
