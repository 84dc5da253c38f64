/*
 * Carries daily bonuses, tasks and quests: a reward is asked for by index or id, and progress
 * comes as a whole profile or for one element.
 */
#pragma once
#include "common/data/daily.h"

namespace Kestrova::Client {

MESSAGE(GetBonusRewardArgs, (int) index);
MESSAGE(UpdateDailyBonusArgs, (Ref<DailyBonusProfile>) dailyBonusProfile);

MESSAGE(TryGetRewardTaskArgs, (String) taskId);  // the main reward for the day's tasks is the task "main"
MESSAGE(GetRewardTaskArgs, (Ref<DailyTasksReward>) reward);
MESSAGE(UpdateDailyTasksArgs, (Ref<DailyTasksProfile>) dailyTasksProfile);
MESSAGE(UpdateDailyTasksElementArgs, (String) taskId, (int) actions, (bool) isTaken);

MESSAGE(TryGetRewardQuestArgs, (String) questId);
MESSAGE(GetRewardQuestArgs, (Ref<DailyQuestsReward>) reward);
MESSAGE(UpdateDailyQuestsArgs, (Ref<DailyQuestsProfile>) dailyQuestsProfile);
// Has no isTaken, unlike the message for a single task.
MESSAGE(UpdateDailyQuestsElementArgs, (String) questId, (int) actions);

}
