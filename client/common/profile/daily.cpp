// The daily bonus, tasks and quests.
#include "base/values/or_empty.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/daily.h"
#include "client/rpc/profile/profile.h"
#include "common/data/loot.h"
#include "common/keyed_by_member.h"

namespace Kestrova::Client {

void ProfileController::HearOfDaily() {
    using Me = ProfileController;
    _profile->OnUpdateDailyTasks.Add(this, &Me::UpdateDailyTasks);
    _profile->OnUpdateDailyQuests.Add(this, &Me::UpdateDailyQuests);
    _profile->OnUpdateDailyBonus.Add(this, &Me::UpdateDailyBonus);
    _profile->OnUpdateDailyTasksElement.Add(this, &Me::UpdateDailyTasksElement);
    _profile->OnUpdateDailyQuestsElement.Add(this, &Me::UpdateDailyQuestsElement);
    _profile->OnGetRewardTask.Add(this, &Me::GetRewardTask);
}

void ProfileController::UpdateDailyBonus(Ref<UpdateDailyBonusArgs> args) {
    profileData->dailyBonusProfile = OrEmpty(args->dailyBonusProfile);
    OnUpdateDailyBonus(profileData->dailyBonusProfile);
}

void ProfileController::UpdateDailyTasks(Ref<UpdateDailyTasksArgs> args) {
    profileData->dailyTasksProfile = OrEmpty(args->dailyTasksProfile);
    OnUpdateDailyTasks(profileData->dailyTasksProfile);
}

void ProfileController::UpdateDailyQuests(Ref<UpdateDailyQuestsArgs> args) {
    profileData->dailyQuestsProfile = OrEmpty(args->dailyQuestsProfile);
    OnUpdateDailyQuests(profileData->dailyQuestsProfile);
}

void ProfileController::UpdateDailyTasksElement(Ref<UpdateDailyTasksElementArgs> args) {
    for (auto& element : profileData->dailyTasksProfile->tasks) {
        if (element->task->taskId != args->taskId) continue;
        element->currentActions = args->actions;
        element->isTaken = args->isTaken;
    }
    OnUpdateDailyTasksElement(args);
}

void ProfileController::UpdateDailyQuestsElement(Ref<UpdateDailyQuestsElementArgs> args) {
    for (auto& element : profileData->dailyQuestsProfile->questsList)
        if (element->questId == args->questId) element->actionsCountCurrent = args->actions;
    OnUpdateDailyQuestsElement(args);
}

// A reward without cards changes only the experience here; the rest comes with the next full update.
void ProfileController::GetRewardTask(Ref<GetRewardTaskArgs> args) {
    auto& reward = *args->reward;
    List<Ref<SlotsCardData>> cards;
    for (auto& [cardType, owned] : KeyedByMember<CardInfo::CardType>(reward.cards))
        cards.Add(New<SlotsCardData>(cardType, owned->cardCount, CardInfo::CardType::None, CardInfo::CardType::None));
    auto loot = New<LootFromChestData>();
    loot->ammo = reward.ammo;
    loot->SetCardByNation("None", cards);
    int64_t experience = profileData->experience + reward.experience;
    CheckLevelUp(experience);
    profileData->experience = experience;
    if (!OrEmpty(reward.cards).IsEmpty()) OpenChest(loot, 0, 0, reward.chestType);
    OnGetRewardTask(args);
}

}
