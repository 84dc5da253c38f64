#pragma once
#include "client/mainmenu/marks/mark.h"

namespace Kestrova::Client {

// On the tabs of the daily window: rewards that wait there
class MarkDailyBonus : public Mark {
public:
    CLASS(MarkDailyBonus, Mark)
    static int Count(const ProfileController& profile);

protected:
    void Listen() override;
    int Count() override { return Count(*_profileController); }
};

class MarkDailyQuests : public Mark {
public:
    CLASS(MarkDailyQuests, Mark)
    static int Count(const ProfileController& profile);

protected:
    void Listen() override;
    int Count() override { return Count(*_profileController); }
};

class MarkDailyTasks : public Mark {
public:
    CLASS(MarkDailyTasks, Mark)
    static int Count(const ProfileController& profile);

protected:
    void Listen() override;
    int Count() override { return Count(*_profileController); }
};

// On the button that opens that window: how many of its tabs have a reward
class MarkDaily : public Mark {
public:
    CLASS(MarkDaily, Mark)
    NEEDS((class TriggerSystem*) _triggerSystem, (class GlobalController*) _globalController)

protected:
    void Listen() override;
    int Count() override;
};

}
