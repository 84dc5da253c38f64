#include "client/socialplatforms/social_platforms_handler.h"
#include "base/log/log.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/services/service_settings.h"
#include "client/ui/notification_wnd.h"
#include "common/strings.h"
#include "framework/config/config.h"

namespace Kestrova::Client {

const Map<UserStatisticType, AchievementData>& SocialPlatformsHandler::Achievements() {
    static const auto achievements = [] {
        using Type = UserStatisticType;
        const std::pair<Type, int> steps[] = {
            {Type::AchievementTop100Users, 1}, {Type::AchievementTop10Clans, 1}, {Type::AchievementWinAxis, 1000},
            {Type::AchievementWinAlliance, 1000}, {Type::Achievement50WinInSeries, 50}, {Type::AchievementWinRates, 1},
            {Type::AchievementWinAlps, 1}, {Type::AchievementWinDt, 1}, {Type::AchievementLegendWar, 1}};
        Map<Type, AchievementData> achievements;
        for (auto& [type, count] : steps)
            achievements.Add(type, {ServiceSettings::Get().achievements[NameOf(type)], count});
        return achievements;
    }();
    return achievements;
}

void SocialPlatformsHandler::OnInjected() {
    _isInit = false;
    _profileController->OnUpdateProfile.Add(this, &SocialPlatformsHandler::UpdateProfile);
}

void SocialPlatformsHandler::Init() {
    if (_config->GameSettings->androidTarget != AndroidTarget::GooglePlay) return;
    _socialType = SocialType::PlayService;
    PlatformGames::Activate();
    Log::Debug("[SocialPlatformsHandler] Init: _socialType {0}", _socialType);
    if (_isInit) return;

    if (PlatformGames::IsSignedIn()) _profileController->AddSocialType(_socialType);
    if (_profileController->playerData->activeSocialList.Contains(_socialType)) {
        auto finish = [this](bool success) {
            _isLogin = success;
            ProcessAuthenticationCallback(success);
        };
        if (PlatformGames::IsSignedIn()) finish(true);
        else PlatformGames::SignIn(finish);
    }
    OnLogin(_isLogin);
    _isInit = true;
}

void SocialPlatformsHandler::Authenticate() {
    PlatformGames::SignIn([this](bool success) {
        _isLogin = success;
        ProcessAuthenticationCallback(success);
        OnLogin(success);
    });
}

void SocialPlatformsHandler::ProcessAuthenticationCallback(bool success) {
    if (success)
        return PlatformGames::LoadAchievements([this](auto achievements) { OnAchievementsLoadComplete(achievements); });
    if (_notificationWnd) {
        String id = _socialType == SocialType::GameCenter    ? "game_center_auth_error"
                    : _socialType == SocialType::PlayService ? "play_service_auth_error"
                                                             : "undefined_error";
        _notificationWnd->Show(id, false, false);
        _notificationWnd->SetTextButton(Strings::Get("str_button_ok"), false);
    }
    _profileController->RemoveSocialType(_socialType);
}

void SocialPlatformsHandler::OnAchievementsLoadComplete(List<Ref<PlatformAchievement>> achievements) {
    for (auto& achievement : achievements) {
        if (_achievementsData.Contains(achievement->id)) continue;
        _achievementsData.Add(achievement->id, achievement);
        Log::Debug("[OnAchievementsLoadComplete] id: {0} completed: {1} percentCompleted: {2} lastReportedDate {3}",
                   achievement->id, achievement->completed, achievement->percentCompleted,
                   achievement->lastReportedDate);
    }
    for (auto& [type, data] : Achievements()) {
        if (_achievementsData.Contains(data.id)) continue;
        auto empty = New<PlatformAchievement>();
        empty->id = data.id;
        _achievementsData.Add(data.id, empty);
    }
}

Ref<PlatformAchievement> SocialPlatformsHandler::GetAchievement(String id) {
    if (auto* achievement = _achievementsData.Find(id)) return *achievement;
    Log::Error("[GetAchievement] not found id = " + id);
    return nullptr;
}

const AchievementData* SocialPlatformsHandler::GetAchievementData(String id) {
    for (auto& [type, data] : Achievements())
        if (data.id == id) return &data;
    return nullptr;
}

void SocialPlatformsHandler::ReportAchievementProgress(String id, Result callback) {
    auto* data = GetAchievementData(id);
    auto* achievement = _achievementsData.Find(id);
    if (!_isLogin || !data || !achievement) return;
    (*achievement)->percentCompleted += 100.0 / data->steps;
    PlatformGames::ReportAchievement(id, (*achievement)->percentCompleted, std::move(callback));
}

void SocialPlatformsHandler::ReportProgressAchievement(String id, int progress, Result callback) {
    PlatformGames::ReportAchievement(ServiceSettings::Get().packageId + "." + id, progress, std::move(callback));
}

void SocialPlatformsHandler::ReportBattlePoints(int64_t battlePoints, Result callback) {
    PlatformGames::ReportScore(battlePoints, ServiceSettings::Get().leaderboard, std::move(callback));
}

void SocialPlatformsHandler::ShowAchievements() { PlatformGames::ShowAchievements(); }
void SocialPlatformsHandler::LoadAchievements(std::function<void(List<Ref<PlatformAchievement>>)> callback) {
    PlatformGames::LoadAchievements(std::move(callback));
}
void SocialPlatformsHandler::ShowLeaderboard() { PlatformGames::ShowLeaderboard(ServiceSettings::Get().leaderboard); }

void SocialPlatformsHandler::UpdateProfile() {
    int points = _profileController->profileData->battlePoints;
    if (points != _profileController->playerData->battlePointsAchievements) {
        _profileController->SetLocalBattlePoints(points);
        if (_isLogin)
            ReportBattlePoints(points, [points](bool success) {
                Log::Debug("[ReportBattlePoints] bp {0} success {1}", points, success);
            });
    }
    if (!_isLogin) return;
    for (auto& [name, value] : _profileController->profileData->userStatistic->userStatistic) ReportEarned(name, value);
}

// An achievement is reported once, when it is complete.
void SocialPlatformsHandler::ReportEarned(const String& name, int value) {
    UserStatisticType type;
    auto* data = TryParse(name.Text(), type) ? Achievements().Find(type) : nullptr;
    auto* achievement = data ? _achievementsData.Find(data->id) : nullptr;
    if (!achievement) return;
    double before = (*achievement)->percentCompleted, inGame = std::min(100.0, 100.0 * value / data->steps);
    if (before >= 100 || inGame < 100) return;
    (*achievement)->percentCompleted = inGame;
    PlatformGames::ReportAchievement(data->id, inGame, [=](bool success) {
        Log::Debug("[SocialPlatformsHandler][ReportProgress] Type: {0} Current Value in Game: {1} "
                   "percentCompletedInGoogle {2} percentCompletedInGame {3} Send result: {4}",
                   name, value, before, inGame, success);
    });
}

}
