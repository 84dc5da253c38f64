#include "client/clan/war/hex_info_reward_panel.h"
#include "base/text/lower_case.h"
#include "client/mainmenu/crates/reward_panel.h"
#include "common/strings.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

constexpr int MostItems = 3;  // beside which the points still find room

void HexInfoRewardPanel::ShowReward(Ref<HexReward> reward, HexRewardType rewardType) {
    BuildUp();
    if (!reward) reward = New<HexReward>();
    txtReward->text = Strings::Get("str_clan_war_reward_" + LowerCase(NameOf(rewardType)));
    rewardPanel->Show({reward->ammo, reward->dogTag, reward->chestType, reward->rewardCardsRarity, reward->powerCards});
    clanWarPointsRewardItem->Hide();  // which lies among the others
    if (rewardPanel->GetRewardCount() <= MostItems && reward->clanWarPoints >= 1) {
        clanWarPointsRewardItem->Show();
        clanWarPointsRewardItem->SetText(reward->clanWarPoints);
    }
    float width = rewardPanel->GetRewardCount() < MostItems ? minSizeX : maxSizeX;
    imgRewardBack->rectangle->SetSize({width, SizeOf(*imgRewardBack).y});
    rewardPanel->SetRewardPanelSize({width, SizeOf(*rewardPanel->object).y});
}

}
