#pragma once
#include <functional>
#include "framework/core.h"
#include "framework/rpc/time.h"

namespace Vantrel {

// A timer that ends at a moment of the server's clock, also if the game was closed meanwhile. It can be stored.
struct TimerData : Record {
    RECORD(TimerData, (int64_t) definedTimeSpan, (int64_t) endTime, (bool) handled)  // in ticks, see date_time.h

    TimeSpan RemainingTimeSpan() const;
    TimeSpan ElapsedTimeSpan() const { return TimeSpan{definedTimeSpan} - RemainingTimeSpan(); }
    double Progress() const;  // from 1 down to 0
    bool Finished() const { return RemainingTimeSpan() == TimeSpan(); }
    void SetTimeSpan(TimeSpan after);  // so long from now on

    Time* time = nullptr;
};

// Calls back once for each of its timers, in the first frame in which it has ended. Between Stop and Start they wait.
class TimerManager : public Object, public IUpdateListener {
public:
    CLASS(TimerManager, Object)
    NEEDS((Core*) core, (Time*) time)
    ~TimerManager() { Stop(); }

    void Start() { core->AddListener(this); }
    void Stop() { if (core) core->RemoveListener(this); }

    Ref<TimerData> CreateTimer(TimeSpan after, std::function<void()> onFinish);
    // Goes on with one that was stored.
    void RestoreTimer(Ref<TimerData> timer, std::function<void()> onFinish);
    void RemoveTimer(const Ref<TimerData>& timer);
    void Clear() { timers.clear(); }

    void Update() override;

private:
    struct Entry {
        Ref<TimerData> timer;
        std::function<void()> onFinish;
    };
    std::vector<Entry> timers;
};

}
