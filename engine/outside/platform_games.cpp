#include "engine/outside/platform_games.h"
#include "engine/outside/recorder.h"

namespace Engine {

bool PlatformGames::acceptsPlayer = false;
List<Ref<PlatformAchievement>> PlatformGames::achievements;

static bool isSignedIn;

constexpr Recorder platformGames("platform games");

void PlatformGames::Activate() { platformGames.Note("activate"); }
bool PlatformGames::IsSignedIn() { return isSignedIn; }
void PlatformGames::SignIn(std::function<void(bool)> onResult) {
    isSignedIn = acceptsPlayer;
    platformGames.Note("sign in");
    onResult(isSignedIn);
}
void PlatformGames::LoadAchievements(std::function<void(List<Ref<PlatformAchievement>>)> onResult) {
    onResult(achievements);
}
void PlatformGames::ReportAchievement(const String& id, double percent, std::function<void(bool)> onResult) {
    platformGames.Note("achievement {0} {1}", id, percent);
    onResult(isSignedIn);
}
void PlatformGames::ReportScore(int64_t score, const String& leaderboard, std::function<void(bool)> onResult) {
    platformGames.Note("score {0} on {1}", score, leaderboard);
    onResult(isSignedIn);
}
void PlatformGames::ShowAchievements() { platformGames.Note("shows the achievements"); }
void PlatformGames::ShowLeaderboard(const String& leaderboard) {
    platformGames.Note("shows the leaderboard {0}", leaderboard);
}

}
