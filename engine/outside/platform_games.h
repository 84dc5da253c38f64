#pragma once
#include <functional>
#include "base/values/list.h"
#include "base/values/ref.h"
#include "base/values/string.h"

namespace Engine {

struct PlatformAchievement : Shared {
    String id;
    double percentCompleted = 0;
    bool completed = false;
    String lastReportedDate;
};

// The phone's own game service: sign-in, achievements, a leaderboard. Its answers come on the main thread.
class PlatformGames {
public:
    static void Activate();
    static bool IsSignedIn();
    static void SignIn(std::function<void(bool isSignedIn)> onResult);
    static void LoadAchievements(std::function<void(List<Ref<PlatformAchievement>>)> onResult);
    static void ReportAchievement(const String& id, double percent, std::function<void(bool)> onResult);
    static void ReportScore(int64_t score, const String& leaderboard, std::function<void(bool)> onResult);
    static void ShowAchievements();
    static void ShowLeaderboard(const String& leaderboard);

    // What the service answers; nobody is signed in here unless a test says so.
    static bool acceptsPlayer;
    static List<Ref<PlatformAchievement>> achievements;
};

}
