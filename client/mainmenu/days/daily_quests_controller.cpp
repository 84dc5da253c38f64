#include "client/mainmenu/days/daily_quests_controller.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/days/daily_quests_element.h"
#include "client/mainmenu/marks/daily_marks.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/rpc/profile/daily.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

void DailyQuestsController::OnEnabled() {
    Hear(_profileController->OnUpdateDailyQuests, [this](auto) { Init(); });
    Hear(_profile->OnUpdateDailyQuestsElement, &DailyQuestsController::UpdateDailyQuestsElement);
    if (_profileController->profileData) Init();
}

bool DailyQuestsController::IsRewardAvailable() const {
    return MarkDailyQuests::Count(*_profileController) > 0;
}

void DailyQuestsController::Init() {
    auto& quests = _profileController->profileData->dailyQuestsProfile->questsList;
    if (quests.IsNull()) return;
    for (auto& one : quests) Init(*one);
}

void DailyQuestsController::Init(const DailyQuestsProfileElement& one) {
    auto& id = one.questId;
    if (!_questsElements.Contains(id)) {
        auto* made = ObjectPool::Take(*quest, quest->Parent())->Get<DailyQuestsElement>();
        made->OnClaim.Add(this, &DailyQuestsController::GetReward);
        _questsElements.Add(id, made);
    }
    auto& quests = *_profileController->profileData->dailyQuestsProfile;
    _questsElements[id]->Init(one, quests.questsLevel.Get(id), quests.questsRewardTaken.Get(id));
}

void DailyQuestsController::UpdateDailyQuestsElement(Ref<UpdateDailyQuestsElementArgs> args) {
    for (auto& one : _profileController->profileData->dailyQuestsProfile->questsList)
        if (one->questId == args->questId) Init(*one);
}

void DailyQuestsController::GetReward(String questId) {
    Log::Debug("[DailyQuestsController][GetReward] tryGetReward {0}", questId);
    _questRewardId = questId;
    _server->Ask("profile", "tryGetRewardQuest", New<TryGetRewardQuestArgs>(questId), {
        Answer(_profile->OnGetRewardQuest, this, &DailyQuestsController::GetRewardQuest)});
}

// Each quest that is taken counts for the first one.
void DailyQuestsController::GetRewardQuest(Ref<GetRewardQuestArgs> args) {
    int dogTags = args->reward->dogTags;
    Log::Debug("[GetRewardQuest] dogTags {0}", dogTags);
    auto& player = *_profileController->profileData;
    ++player.dailyQuestsProfile->questsList[0]->actionsCountCurrent;
    auto& element = *_questsElements[_questRewardId];
    element.SetRewardTaken();
    _profileController->AddDogTags(dogTags, "Quests");
    _pointsFly->FlyToUpMenuDogTag(_pointsFly->StartAt(*element.rewardParent), player.dogTags - dogTags, player.dogTags, 1);
    _analyticsController->SendReceiptCurrency("hard", "daily_quest_" + _questRewardId, dogTags, player.dogTags);
    Init();
}

}
