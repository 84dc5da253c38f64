#include "client/mainmenu/days/daily_bonus_element.h"
#include "base/values/or_empty.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/draw/picture.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void DailyBonusElement::Init(const DailyBonusRewardProfile2& day, int dayIndex) {
    BuildUp();
    ShowReward(*OrEmpty(day.reward));
    rewardDayText->text = Format("{0} {1}", Strings::Get("str_daily_bonus_day"), dayIndex + 1);
    dailyTimer->Stop();
    if (day.rewardState == DailyBonusRewardState::Taken) return SetRewardTakenEnd();
    bool isCurrent = day.rewardState == DailyBonusRewardState::Unlocked;
    currentDayBack->SetActive(isCurrent);
    dayBack->SetActive(!isCurrent);
    rewardDayText->object->SetActive(true);
    rewardGotImg->SetActive(false);
}

// Of several things the last one is shown, and a gift for what only a later version knows.
void DailyBonusElement::ShowReward(const DailyQuestsReward& reward) {
    ShowReward(nullptr, 1);
    if (reward.ammo) ShowReward(FindPicture("daily_ammo"), reward.ammo);
    else if (auto& chests = reward.chests)
        ShowReward(_referencesContainers->iconResourcesCommon->GetChestSprite(NameOf(chests->chestType)), chests->count);
    if (reward.dogTags) ShowReward(FindPicture("daily_dogtags"), reward.dogTags);
    if (!reward.cards.IsNull() && !reward.cards.IsEmpty()) {
        auto& cards = *reward.cards[0];
        bool isCommon = cards.rarity == CardInfo::CardRarity::Common;
        ShowReward(FindPicture(isCommon ? "daily_card_common" : "daily_card_rare"), cards.count);
    }
}

void DailyBonusElement::ShowReward(const Picture* picture, int count) {
    rewardIco->picture = picture ? picture : FindPicture("pass_gift");
    rewardCount->text = Format("x{0}", count);
}

void DailyBonusElement::SetRewardTaken() {
    dailyTimer->Stop();
    for (auto& part : {dayBack, currentDayBack}) part->SetActive(false);
    rewardDayText->object->SetActive(false);
}

void DailyBonusElement::SetRewardTakenEnd() {
    SetRewardTaken();
    rewardGotImg->SetActive(true);
    rewardGotImg->SetLocalScale({1, 1, 1});  // the window may have closed while it appeared
    rewardGotImg->Get<Image>()->color.a = 1;
}

void DailyBonusElement::PlayAnimDone() {
    SetRewardTakenEnd();
    PlayAnimators(animator, "dailybonus_get_done");
}

}
