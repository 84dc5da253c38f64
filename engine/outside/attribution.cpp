#include "engine/outside/attribution.h"
#include "base/json/json.h"
#include "engine/outside/device.h"
#include "engine/outside/recorder.h"

namespace Engine {

std::function<void(String)> Attribution::onAccepted;

static void Note(const std::string& call) { Recorder::Note("attribution", call); }

void Attribution::SetDebug(bool isOn) { Note(isOn ? "debug on" : "debug off"); }
void Attribution::Initialise(const String&, const String& appId) { Note("initialise " + appId.Text()); }
void Attribution::SetCustomerId(const String& id) { Note("customer " + id.Text()); }
void Attribution::Start() { Note("start"); }
void Attribution::SendEvent(const String& name, const Map<String, String>& parameters) {
    Note("event " + name.Text() + " " + ToJson(parameters));
}
String Attribution::InstallationId() { return ThisDevice::LastingId("installationId"); }
void Attribution::SetStopped(bool isStopped) { Note(isStopped ? "stopped" : "tracking"); }

}
