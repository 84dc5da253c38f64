#include "engine/outside/platform_games.h"
#include "base/text/format.h"
#include "engine/outside/recorder.h"

namespace Engine {

bool PlatformGames::acceptsPlayer = false;
List<Ref<PlatformAchievement>> PlatformGames::achievements;

static bool isSignedIn;

template <class... Args> static void Note(std::string_view call, const Args&... args) {
    Recorder::Note("platform games", Format(call, args...));
}

void PlatformGames::Activate() { Note("activate"); }
bool PlatformGames::IsSignedIn() { return isSignedIn; }
void PlatformGames::SignIn(std::function<void(bool)> onResult) {
    isSignedIn = acceptsPlayer;
    Note("sign in");
    onResult(isSignedIn);
}
void PlatformGames::LoadAchievements(std::function<void(List<Ref<PlatformAchievement>>)> onResult) {
    onResult(achievements);
}
void PlatformGames::ReportAchievement(const String& id, double percent, std::function<void(bool)> onResult) {
    Note("achievement {0} {1}", id, percent);
    onResult(isSignedIn);
}
void PlatformGames::ReportScore(int64_t score, const String& leaderboard, std::function<void(bool)> onResult) {
    Note("score {0} on {1}", score, leaderboard);
    onResult(isSignedIn);
}
void PlatformGames::ShowAchievements() { Note("shows the achievements"); }
void PlatformGames::ShowLeaderboard(const String& leaderboard) { Note("shows the leaderboard {0}", leaderboard); }

}
