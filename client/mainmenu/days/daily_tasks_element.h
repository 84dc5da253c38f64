#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "common/data/daily.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Kestrova::Client {

class DailyRewardElement;

// The main task: to take so many of the others.
class DailyTasksMainElement : public BaseBehaviour {
public:
    CLASS(DailyTasksMainElement, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) inprogress,
        (Link<SceneObject>) completed,
        (Link<Button>) claimBtn,
        (Link<Text>) taskProgress,
        (Link<Image>) taskProgressFill)

    void Init(const Common::Data::DailyTasksElement& task);
    void SetInProgressView(bool isInProgress);
};

// One of the day's tasks. A tap beside its button leads to where it can be done.
class DailyTasksElement : public BaseBehaviour {
public:
    CLASS(DailyTasksElement, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) taskProgress,   // the two looks: to be done,
        (Link<SceneObject>) taskDone,       // and taken
        (Link<SceneObject>) taskGiftBack,   // behind a present, for which nothing has to be done
        (Link<Text>) descProgress,
        (Link<Text>) actionsCount,
        (Link<Text>) titleDone,
        (Link<Text>) descDone,
        (Link<SceneObject>) rewardParent,
        (Link<DailyRewardElement>) reward1,
        (Link<DailyRewardElement>) reward2,
        (Link<Button>) claimBtn)
    CALLS(Claim, Enter)

    void Init(const Common::Data::DailyTasksElement& task);
    void UpdateTaskAction(int actions);
    void SetRewardTaken() { SetTaken(true); }

    Event<String> OnClaim, OnEntry;  // with the task's id

private:
    void SetTaken(bool isTaken);
    void Claim() { OnClaim(_taskId); }
    void Enter() { OnEntry(_taskId); }

    String _taskId;
    int _needActions = 0;
};

}
