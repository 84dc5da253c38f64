#pragma once
#include "common/base_behaviour.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

// Counts the minutes that the player has played on this device, and reports each of the first hour once.
class AnalyticsTimerService : public BaseBehaviour {
public:
    CLASS(AnalyticsTimerService, BaseBehaviour)
    NEEDS(
        (Time*) _time,
        (class ProfileController*) _profileController,
        (class AnalyticsController*) _analyticsController)

    void Begin();
    void SessionStart();
    void ReportMinutes();
    void SessionEnd();
    void Shutdown();

    void OnWake() override;
    void OnFrame() override;
    void OnDestroyed() override;

private:
    void OnPause(bool isPaused);

    double _totalTime = 0;  // seconds over all sessions
    double _prevTime = 0;
    bool _isSessionActive = false;
    bool _isInitialized = false;
};

}
