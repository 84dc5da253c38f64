#include "engine/outside/facebook.h"
#include "base/json/json.h"
#include "engine/outside/recorder.h"

namespace Engine {

bool Facebook::isInitialised = false;
String Facebook::answer;

static bool isLoggedIn;

constexpr Recorder facebook("facebook");

void Facebook::Initialise(std::function<void()> onReady) {
    isInitialised = true;
    facebook.Note("initialise");
    onReady();
}
void Facebook::ActivateApp() { facebook.Note("activate"); }
void Facebook::LogEventsByItself() { facebook.Note("logs events by itself"); }

void Facebook::UseNativeShareDialog() { facebook.Note("native share dialog"); }
void Facebook::LogIn(const List<String>& permissions, std::function<void(String)> onResult) {
    isLoggedIn = !answer.IsNull();
    facebook.Note("log in for {0}{1}", ToJson(permissions), isLoggedIn ? "" : " failed");
    onResult(answer);
}
void Facebook::LogOut() {
    isLoggedIn = false;
    facebook.Note("log out");
}
bool Facebook::IsLoggedIn() { return isLoggedIn; }

void Facebook::SendEvent(const String& name, int valueToSum, const Map<String, String>& parameters) {
    facebook.Note("event {0} {1} {2}", name, valueToSum, ToJson(parameters));
}

}
