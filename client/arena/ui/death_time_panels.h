#pragma once
#include "client/arena/ui/victory_panel.h"
#include "client/ui/window_behaviour.h"
#include "common/content/event_line_reward_container.h"
#include "common/data/reward.h"

namespace Kestrova::Client {

// A reward for lasting long, with how much of it there is.
class EventRewardWndElement : public BaseBehaviour {
public:
    CLASS(EventRewardWndElement, BaseBehaviour)
    NEEDS((Reference<ReferencesContainers>) _referencesContainers)
    FIELDS((Link<Image>) rewardIco, (Link<Text>) rewardCount)

    void Init(const RewardElement& reward);  // of which it shows the first kind

    void OnWake() override { BuildUp(); }
};

// One that is still to be earned. It comes nearer as time passes, and vanishes when it is won.
class EventRewardLineElement : public EventRewardWndElement {
public:
    CLASS(EventRewardLineElement, EventRewardWndElement)
    NEEDS((Reference<class EventDeathTimeTimer>) eventDeathTimeTimer)
    FIELDS((Link<Text>) rewardGetTime)

    void Init(const TimeReward& timeReward, int currentTick);
    void OnTimerTick(int tick);

private:
    int secondsGet = 0;
    bool isWon = false;
};

// The line of rewards in a battle that is measured by how long the player lasts.
class EventDeathTimePnl : public BaseBehaviour {
public:
    CLASS(EventDeathTimePnl, BaseBehaviour)
    NEEDS(
        (BattleUser*) _battleUser,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS((Link<SceneObject>) laneParent)  // the line, which begins with the present moment

    void SetTimeLine(int currentTick, List<Ref<TimeReward>> timeRewardList);
    void SetVisible(bool isVisible, bool needFade);

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
};

// The result of such a battle.
class DeathTimeRewardWnd : public WindowBehaviour {
public:
    CLASS(DeathTimeRewardWnd, WindowBehaviour)
    NEEDS(
        (ProfileController*) _profileController,
        (GlobalController*) _globalController,
        (Reference<VictoryPanel>) _victoryPanel,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<BattlePlayerView>) player,
        (Link<Text>) playerCurrentTimeText,
        (Link<Text>) playerBestTimeText,
        (Link<SceneObject>) playerNoRewardText,
        (Link<SceneObject>) layoutParent,  // of the rewards
        (Link<GroupFader>) btnClickOk)
    CALLS(OnBtnOkClick)

    using WindowBehaviour::Show;
    void Show(List<Ref<RewardElement>> rewardList, int currentTime, int bestTime);  // in seconds
    static List<Ref<RewardElement>> GroupReward(const List<Ref<RewardElement>>& rewardList);

private:
    void ShowBtnOk();
    void OnBtnOkClick();
};

}
