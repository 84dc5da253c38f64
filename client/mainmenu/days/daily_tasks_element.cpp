#include "client/mainmenu/days/daily_tasks_element.h"
#include "client/mainmenu/days/daily_reward_element.h"
#include "common/strings.h"
#include "engine/ui/button.h"

namespace Kestrova::Client {

void DailyTasksMainElement::Init(const Common::Data::DailyTasksElement& task) {
    int needed = task.task->neededActions, done = std::min(task.currentActions, needed);
    taskProgress->text = Format("{0}/{1}", done, needed);
    taskProgressFill->fill = needed ? float(done) / needed : 1;
    claimBtn->interactable = done == needed;
    SetInProgressView(!task.isTaken);
}

void DailyTasksMainElement::SetInProgressView(bool isInProgress) {
    inprogress->SetActive(isInProgress);
    completed->SetActive(!isInProgress);
}

static bool IsGift(const String& taskId) { return taskId == "free_epic_card" || taskId == "free_card"; }

void DailyTasksElement::Init(const Common::Data::DailyTasksElement& element) {
    auto& task = *element.task;
    _taskId = task.taskId;
    _needActions = task.neededActions;
    titleDone->text = Strings::Get("str_daily_tasks_title_" + _taskId);
    descProgress->text = descDone->text = Strings::Get("str_daily_tasks_desc_" + _taskId);
    bool isGift = IsGift(_taskId);
    taskGiftBack->SetActive(isGift);
    actionsCount->object->SetActive(!isGift);
    reward2->object->SetActive(!isGift);
    if (isGift) {
        reward1->Init("card_epic", 1);
    } else {
        reward1->Init("ammo", task.reward->ammo);
        reward2->Init("experience", task.reward->experience);
    }
    UpdateTaskAction(element.currentActions);
    SetTaken(element.isTaken);
}

void DailyTasksElement::UpdateTaskAction(int actions) {
    actionsCount->text = Format("{0}/{1}", actions, _needActions);
    claimBtn->interactable = IsGift(_taskId) || actions == _needActions;
}

void DailyTasksElement::SetTaken(bool isTaken) {
    taskProgress->SetActive(!isTaken);
    taskDone->SetActive(isTaken);
    Get<Button>()->interactable = !isTaken;
}

}
