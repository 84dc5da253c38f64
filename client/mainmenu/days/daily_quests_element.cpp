#include "client/mainmenu/days/daily_quests_element.h"
#include "client/mainmenu/days/daily_reward_element.h"
#include "common/strings.h"
#include "engine/ui/button.h"

namespace Kestrova::Client {

void DailyQuestsElement::Init(const DailyQuestsProfileElement& quest, int questLevel, bool isRewardTaken) {
    _questId = quest.questId;
    int done = quest.actionsCountCurrent, needed = quest.actionsCount;
    title->text = Strings::Get("str_daily_quests_" + _questId);
    actionsCount->text = Format("{0}/{1}", done, needed);
    progressImage->fill = needed ? std::min(float(done) / needed, 1.f) : 1;
    for (int i = 0; i < stars.Count(); ++i) stars[i]->SetActive(i < questLevel);

    int dogTags = quest.reward->dogTags;
    reward->object->SetActive(dogTags);
    reward->Init("dogtags", dogTags);
    bool isReached = done >= needed, isDone = isReached && isRewardTaken && questLevel == stars.Count();
    backProgress->SetActive(!isDone);
    backDoneReward->SetActive(isDone);
    SetClaimable(isReached && !isRewardTaken && dogTags);
    if (isReached && !isRewardTaken) object->SetOrder(0);
}

void DailyQuestsElement::SetClaimable(bool isClaimable) { claimBtn->interactable = isClaimable; }

}
