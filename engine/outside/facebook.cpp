#include "engine/outside/facebook.h"
#include "base/json/json.h"
#include "engine/outside/recorder.h"

namespace Engine {

bool Facebook::isInitialised = false;
String Facebook::answer;

static bool isLoggedIn;

static void Note(const std::string& call) { Recorder::Note("facebook", call); }

void Facebook::Initialise(std::function<void()> onReady) {
    isInitialised = true;
    Note("initialise");
    onReady();
}
void Facebook::ActivateApp() { Note("activate"); }
void Facebook::LogEventsByItself() { Note("logs events by itself"); }

void Facebook::UseNativeShareDialog() { Note("native share dialog"); }
void Facebook::LogIn(const List<String>& permissions, std::function<void(String)> onResult) {
    isLoggedIn = !answer.IsNull();
    Note("log in for " + ToJson(permissions) + (isLoggedIn ? "" : " failed"));
    onResult(answer);
}
void Facebook::LogOut() {
    isLoggedIn = false;
    Note("log out");
}
bool Facebook::IsLoggedIn() { return isLoggedIn; }

void Facebook::SendEvent(const String& name, int valueToSum, const Map<String, String>& parameters) {
    Note("event " + name.Text() + " " + std::to_string(valueToSum) + " " + ToJson(parameters));
}

}
