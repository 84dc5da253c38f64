#pragma once
#include "common/data/card.h"
#include "common/data/card_profile.h"
#include "common/data/chest.h"

namespace Kestrova::Common::Data {

MESSAGE(DailyRewardCards, (CardInfo::CardRarity) rarity, (int) count);
MESSAGE(DailyRewardChests, (ChestType) chestType, (int) count);
MESSAGE(DailyQuestsReward,
    (int) dogTags,
    (int) ammo,
    (List<Ref<DailyRewardCards>>) cards,
    (Ref<DailyRewardChests>) chests);

// The bonus of each day of the cycle.
ENUM(DailyBonusRewardState, Locked, Unlocked, Taken)
MESSAGE(DailyBonusRewardProfile2, (DailyBonusRewardState) rewardState, (Ref<DailyQuestsReward>) reward);
MESSAGE(DailyBonusProfile,
    (List<Ref<DailyBonusRewardProfile2>>) dailyBonusRewardList,
    (int) bonusDay,
    (int64_t) timeToUpdateBonus);

MESSAGE(DailyQuestsProfileElement,
    (String) questId,
    (int) actionsCount,
    (int) actionsCountCurrent,
    (Ref<DailyQuestsReward>) reward);
MESSAGE(DailyQuestsProfile,
    (List<Ref<DailyQuestsProfileElement>>) questsList,
    (Map<String, int>) questsLevel,  // both maps by the quest's id
    (Map<String, bool>) questsRewardTaken);

MESSAGE(DailyTasksReward,
    (int) experience,
    (int) ammo,
    (ChestType) chestType,
    (Map<String, Ref<Client::CardProfile>>) cards);  // by card type; cardCount of each
MESSAGE(DailyTasksTask, (String) taskId, (int) neededActions, (Ref<DailyTasksReward>) reward);
MESSAGE(DailyTasksElement, (Ref<DailyTasksTask>) task, (int) currentActions, (bool) isTaken);
MESSAGE(DailyTasksProfile,
    (int64_t) timeUpdate,
    (List<Ref<DailyTasksElement>>) tasks);  // the main task first

// A task in steps: what each asks for, and what it brings.
MESSAGE(DailyTask, (String) taskId, (List<int>) actionsCount, (List<Ref<DailyQuestsReward>>) reward);

}
