#pragma once
#include "base/values/event.h"
#include "base/values/record.h"

namespace Vantrel {

PLAIN_ENUM(TimeType, GLOBAL = 1, GAME, SESSION_GLOBAL, SESSION_GAME)

// A countdown in whole seconds. It names its handler, so that it can be stored.
struct Timer : Record {
    RECORD(Timer, (int) secondsLeft, (bool) isPaused, (TimeType) type, (String) handlerName)

    bool Process(float seconds);  // true once it has run out
    float secondsLeftFraction = 0;  // from 0 down to -1: a second more has passed
};

// A stopwatch in whole seconds.
struct Watch : Record {
    RECORD(Watch, (int) elapsedSeconds, (TimeType) type, (bool) isPaused)

    void Process(float seconds);
    float elapsedSecondFraction = 0;
};

// Named countdowns and stopwatches in real time, also while the game's time stands still. Whoever makes one calls
// Update each frame. A countdown ends once and calls the handler that bears its handler's name at that moment.
class TimeManager {
public:
    // An object's method that takes the name of a timer. It has one name: a second one changes nothing. A name that
    // another has throws, until that one's owner is gone.
    template <class T, class Method> void AddTimerHandler(T* object, Method method, String name) {
        if (!GetTimerHandlerName(object, method).IsNull()) return;
        Event<String> handler;
        handler.Add(object, method);
        if (auto* old = handlers.Find(name); old && !old->HasHandlers()) *old = handler;
        else handlers.Add(name, handler);
    }
    template <class T, class Method> bool RemoveTimerHandler(T* object, Method method) {
        return handlers.Remove(GetTimerHandlerName(object, method));
    }
    template <class T, class Method> String GetTimerHandlerName(T* object, Method method) const {  // absent without one
        for (auto& [name, handler] : handlers) {
            Event<String> others = handler;
            others.Remove(object, method);
            if (handler.HasHandlers() && !others.HasHandlers()) return name;
        }
        return {};
    }

    // False when there is one of this name already, or no such handler.
    template <class T, class Method>
    bool ScheduleTimer(String token, TimeType type, int seconds, T* object, Method method) {
        return AddTimer(token, type, seconds, GetTimerHandlerName(object, method));
    }
    bool UnscheduleTimer(const String& token) { return timers.Remove(token); }
    bool IsTimerExist(const String& token) const { return timers.Contains(token); }
    int GetTimerRemainingTime(const String& token) const;  // -1 without such a timer
    bool PauseTimer(const String& token, bool isPaused);

    bool StartWatch(String token, TimeType type);
    bool StopWatch(const String& token) { return watches.Remove(token); }
    bool IsWatchExist(const String& token) const { return watches.Contains(token); }
    int GetWatchTime(const String& token) const;  // -1 without such a watch
    bool PauseWatch(const String& token, bool isPaused);

    void Update();
    void Stop();  // forgets all timers and watches; no handler hears of it
    // Gives every timer so many seconds more and sets every watch ahead by them.
    void CorrectTime(float seconds);

    Map<String, Ref<Timer>> timers;
    Map<String, Ref<Watch>> watches;

private:
    bool AddTimer(String token, TimeType type, int seconds, String handlerName);

    Map<String, Event<String>> handlers;
};

}
