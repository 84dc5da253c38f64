#pragma once
#include "base/values/date_time.h"
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "engine/ui/group_fader.h"

namespace Engine { class Text; }
namespace Vantrel { class Time; }

namespace Kestrova::Client {

// Shows how long something lasts: "02d:05h", "05h:07m" or "59m:59s". It counts by itself, but only the server's clock
// ends it, and sets it right whenever it comes into sight. One whose end has passed ends at once, yet never twice
// within a second: so whoever asks the server for the next end may do it as often as he hears of one.
//
//     _refresh->OnTimerEnd.Add(this, &ShopController::AskForNewCards);
//     _refresh->StartTimer(shopCards->timeToUpdate);
class CommonMainMenuTimer : public BaseBehaviour {
public:
    CLASS(CommonMainMenuTimer, BaseBehaviour)
    NEEDS((class Profile*) _profile, (Time*) _time)
    FIELDS((Link<Text>) timeText)  // the label on its own object, unless the file names another

    void StartTimer(int64_t millisecondsFromServer);                 // the end, since 1970
    void StartTimer(TimeSpan left, int64_t millisecondsFromServer);  // with what is left by another clock at first
    void RestartTimer();  // with what is left by the server's clock
    void Stop();          // for good
    void Continue();      // goes on from where it stood
    virtual bool IsEndPeriod() const;  // less than a second is left

    Event<> OnTimerEnd;
    double secondsLeft = 0;

    String TextTime() const;  // what the label says
    static String GetTimerString(TimeSpan left);

    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    // What the label says about a time
    virtual String TextFor(const String& time) const { return time; }
    virtual void TickTime(double passed);
    virtual float TimeToNextTick() const;

private:
    Text* Label() const;
    void WriteTime();
    double SecondsToEnd() const;
    void SetRestoreMainMenuData(Ref<struct SetRestoreMainMenuDataArgs> args);
    void FollowJump(float seconds);
    Routine Tick();

    int64_t _millisecondsFromServer = 0;
    bool _shouldTick = false;  // as soon as it can be seen
    RoutineHandle _ticking = 0;
    double _lastEnd = -1;
};

class ShopTimer : public CommonMainMenuTimer {
public:
    CLASS(ShopTimer, CommonMainMenuTimer)
};

// "New cards in {0}"
class ShopTimerWithText : public ShopTimer {
public:
    CLASS(ShopTimerWithText, ShopTimer)
    FIELDS((String) textId)

protected:
    String TextFor(const String& time) const override;
};

// How long until a clan member may ask for cards again
class ClanTimerRequestCard : public ShopTimer {
public:
    CLASS(ClanTimerRequestCard, ShopTimer)
    FIELDS((Link<GroupFader>) canvasGroup)

    void ShowTimer() { canvasGroup->opacity = 1; }
    void HideTimer() { canvasGroup->opacity = 0; }
};

// With a word or a sign before the time
class EventTimer : public CommonMainMenuTimer {
public:
    CLASS(EventTimer, CommonMainMenuTimer)
    FIELDS((String) timerLabelString, (String) timerIconString)

protected:
    String TextFor(const String& time) const override;
};

// Until the next event begins
class EventNextTimer : public CommonMainMenuTimer {
public:
    CLASS(EventNextTimer, CommonMainMenuTimer)

protected:
    String TextFor(const String& time) const override;
};

// Of a chest. What it costs to open it now falls with the time that is left.
class ChestTimer : public CommonMainMenuTimer {
public:
    CLASS(ChestTimer, CommonMainMenuTimer)
    NEEDS((class GlobalController*) _globalController)

    Event<TimeSpan> OnCostChanged;

    void SetTimerActive(bool isActive);
    bool IsEndPeriod() const override;  // in the main tutorial as soon as it has counted down

protected:
    void TickTime(double passed) override;
    float TimeToNextTick() const override;
};

}
