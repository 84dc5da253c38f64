#pragma once
#include "common/base_behaviour.h"
#include "common/strings.h"
#include "engine/draw/picture.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// One thing that a task or quest pays, and how much of it.
class DailyRewardElement : public BaseBehaviour {
public:
    CLASS(DailyRewardElement, BaseBehaviour)
    FIELDS((Link<Text>) rewardTitle, (Link<Image>) rewardIcon, (Link<Text>) rewardCount)  // the first may be absent

    // "ammo", "dogtags", "experience", "card_epic": the pictures "daily_ammo" and so on
    void Init(const char* rewardType, int count) {
        if (rewardTitle) rewardTitle->text = Strings::Get(Format("str_daily_reward_{0}", rewardType));
        rewardIcon->picture = FindPicture(Format("daily_{0}", rewardType));
        rewardCount->text = Format("x {0}", count);
    }
};

}
