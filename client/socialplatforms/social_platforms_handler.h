#pragma once
#include "base/values/event.h"
#include "client/common/profile/player_data.h"
#include "common/data/statistics.h"
#include "engine/objects/class_table.h"
#include "engine/outside/platform_games.h"
#include "framework/injection/dependent.h"
#include "framework/injection/reference.h"

namespace Vantrel { struct Config; }

namespace Kestrova::Client {

// An achievement of the platform, and the statistic's value that earns it.
struct AchievementData {
    String id;
    int steps;
};

// Signs the player in to the phone's game service, and keeps its achievements and leaderboard in step with what
// the server counts.
class SocialPlatformsHandler : public Object, public IDependent {
public:
    CLASS(SocialPlatformsHandler, Object)
    NEEDS(
        (class ProfileController*) _profileController,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Config*) _config)

    void OnInjected() override;
    void Init();
    void Authenticate();
    bool IsLogin() { return _isLogin; }

    Ref<PlatformAchievement> GetAchievement(String id);  // none, with an error, when it isn't known
    const AchievementData* GetAchievementData(String id);
    static const Map<UserStatisticType, AchievementData>& Achievements();

    using Result = std::function<void(bool)>;
    void ReportAchievementProgress(String id, Result callback);
    void ReportProgressAchievement(String id, int progress, Result callback);
    void ReportBattlePoints(int64_t battlePoints, Result callback);
    void ShowAchievements();
    void LoadAchievements(std::function<void(List<Ref<PlatformAchievement>>)> callback);
    void ShowLeaderboard();

    Event<bool> OnLogin;

private:
    void ProcessAuthenticationCallback(bool success);
    void OnAchievementsLoadComplete(List<Ref<PlatformAchievement>> achievements);
    void UpdateProfile();
    void ReportEarned(const String& name, int value);

    bool _isInit = false;
    bool _isLogin = false;
    Map<String, Ref<PlatformAchievement>> _achievementsData;
    SocialType _socialType = SocialType::None;
};

}
