#include "client/mainmenu/marks/daily_marks.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/data/daily.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

void MarkDailyBonus::Listen() { CountAfter(_profileController->OnUpdateDailyBonus); }

int MarkDailyBonus::Count(const ProfileController& profile) {
    return CountOf(profile.profileData->dailyBonusProfile->dailyBonusRewardList, [](auto& day) {
        return day->rewardState == DailyBonusRewardState::Unlocked;
    });
}

void MarkDailyQuests::Listen() {
    CountAfter(_profileController->OnUpdateDailyQuests);
    CountAfter(_profileController->OnUpdateDailyQuestsElement);
}

int MarkDailyQuests::Count(const ProfileController& profile) {
    auto& quests = *profile.profileData->dailyQuestsProfile;
    return CountOf(quests.questsList, [&](auto& quest) {
        return quest->questId != "none" && quest->actionsCountCurrent >= quest->actionsCount &&
               !quests.questsRewardTaken.Get(quest->questId);
    });
}

void MarkDailyTasks::Listen() {
    CountAfter(_profileController->OnUpdateDailyTasks);
    CountAfter(_profileController->OnUpdateDailyTasksElement);
}

int MarkDailyTasks::Count(const ProfileController& profile) {
    return CountOf(profile.profileData->dailyTasksProfile->tasks, [](auto& task) {
        return task->currentActions == task->task->neededActions && !task->isTaken;
    });
}

void MarkDaily::Listen() {
    CountAfter(_profileController->OnUpdateDailyTasks);
    CountAfter(_profileController->OnUpdateDailyTasksElement);
    CountAfter(_profileController->OnUpdateDailyQuests);
    CountAfter(_profileController->OnUpdateDailyQuestsElement);
    CountAfter(_profileController->OnUpdateDailyBonus);
}

// The first reward also begins the tutorial that shows where to find them.
int MarkDaily::Count() {
    auto& profile = *_profileController;
    int count = (MarkDailyTasks::Count(profile) > 0) + (MarkDailyQuests::Count(profile) > 0) +
                (MarkDailyBonus::Count(profile) > 0);
    if (count && !_globalController->isMainTutorialActive)
        _triggerSystem->SetBoolParameter(TriggerBoolParameters::is_daily_start, true);
    return count;
}

}
