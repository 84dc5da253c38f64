#include "client/clan/buildings/clan_build_info_reward_element.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

void ClanBuildInfoRewardElement::SetData(int level, const Rewards& rewardDailyList, const Rewards& rewardWeeklyList) {
    BuildUp();
    txtLevel->text = Strings::Get("str_clan_build_info_level") + std::to_string(level);
    for (int i = 0; i < iconDaily.Count(); ++i) iconDaily[i]->object->SetActive(i < rewardDailyList.Count());
    int slot = 0;
    for (auto& [name, count] : rewardDailyList) {
        if (slot == iconDaily.Count()) break;
        ShowReward(*iconDaily[slot], *txtDailyCount[slot], name, count);
        ++slot;
    }
    pnlWeekly->SetActive(!rewardWeeklyList.IsEmpty());
    if (rewardWeeklyList.IsEmpty()) return;
    auto& [name, count] = *rewardWeeklyList.begin();
    ShowReward(*iconWeekly, *txtWeekly, name, count);
}

void ClanBuildInfoRewardElement::ShowReward(Image& icon, Text& text, const String& name, int count) {
    bool isInfluence = name == "clanWarPoints";
    text.text = std::to_string(count);
    icon.picture = isInfluence ? sprClanWarPoints : sprCards;
    icon.color = isInfluence ? Color{1, 1, 1, 1}
                             : _referencesContainers->cardRarityContainer->Item(Parse<CardInfo::CardRarity>(name))->color;
    icon.SetNativeSize();
}

}
