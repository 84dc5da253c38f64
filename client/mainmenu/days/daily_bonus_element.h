#pragma once
#include "client/mainmenu/days/daily_timer.h"
#include "common/data/daily.h"
#include "engine/motion/animator.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

// A day and its bonus: still to come, to be taken now, or taken.
class DailyBonusElement : public BaseBehaviour {
public:
    CLASS(DailyBonusElement, BaseBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<SceneObject>) dayBack,         // behind a day to come
        (Link<SceneObject>) currentDayBack,  // behind today's, with the way to take it
        (Link<SceneObject>) rewardGotImg,    // the tick on one that was taken
        (Link<Animator>) animator,
        (Link<Image>) rewardIco,
        (Link<Text>) rewardCount,
        (Link<Text>) rewardDayText,
        (Link<DailyTimer>) dailyTimer)       // until it can be taken

    void Init(const DailyBonusRewardProfile2& day, int dayIndex);
    void SetRewardTaken();     // it was asked for
    void SetRewardTakenEnd();  // and came
    void PlayAnimDone();

private:
    void ShowReward(const DailyQuestsReward& reward);
    void ShowReward(const Picture* picture, int count);
};

}
