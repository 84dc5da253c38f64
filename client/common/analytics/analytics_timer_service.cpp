#include "client/common/analytics/analytics_timer_service.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "engine/frame/frame.h"
#include "engine/scenes/find.h"
#include "engine/time/clock.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void AnalyticsTimerService::OnWake() {
    object->Keep();
    if (FindAll<AnalyticsTimerService>().size() > 1) return Destroy(object);
    BuildUp();
    Log::Debug("[AnalyticsTimerService] SetDayInterval 1440");
    Frame::onPause.Add(this, &AnalyticsTimerService::OnPause);
    Begin();
}

void AnalyticsTimerService::Begin() {
    Log::Debug("[AnalyticsTimerService] Begin");
    if (_profileController->GetFirstRunDate() == 0) _profileController->SetFirstRunDate(_time->Timestamp());
    _isInitialized = true;
    SessionStart();
    ReportMinutes();
}

void AnalyticsTimerService::SessionStart() {
    if (_isSessionActive) return;
    Log::Debug("[AnalyticsTimerService] Start");
    _prevTime = Clock::RealTime();
    _totalTime = _profileController->GetTotalTimeStorage();
    _isSessionActive = true;
}

void AnalyticsTimerService::OnFrame() {
    if (!_isSessionActive) return;
    _totalTime += Clock::RealTime() - std::exchange(_prevTime, Clock::RealTime());
    ReportMinutes();
}

void AnalyticsTimerService::ReportMinutes() {
    int minutes = int(_totalTime / 60);
    if (minutes >= 60 || minutes == _profileController->GetLastReportedMinutes()) return;
    _profileController->SetLastReportedMinutes(minutes);
    _analyticsController->SendTimerAttribution(minutes);
    Log::Debug("[AnalyticsTimerService] minutes {0}", minutes);
}

void AnalyticsTimerService::OnPause(bool isPaused) {
    if (isPaused) SessionEnd();
    else SessionStart();
}

void AnalyticsTimerService::SessionEnd() {
    if (!_isSessionActive) return;
    Log::Debug("[AnalyticsTimerService] End");
    _profileController->SetTotalTimeStorage(_totalTime);
    _isSessionActive = false;
}

void AnalyticsTimerService::Shutdown() {
    Log::Debug("[AnalyticsTimerService] Shutdown");
    SessionEnd();
}

void AnalyticsTimerService::OnDestroyed() {
    if (_isInitialized) Shutdown();
}

}
