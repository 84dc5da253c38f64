#pragma once
#include "common/base_behaviour.h"
#include "common/data/clan_building.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// What a building brings at one of its levels: influence in the clan war, and cards by their rarity.
class ClanBuildInfoRewardElement : public BaseBehaviour {
public:
    CLASS(ClanBuildInfoRewardElement, BaseBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Text>) txtLevel,
        (List<Link<Image>>) iconDaily,  // as many as there is room for, and their numbers
        (List<Link<Text>>) txtDailyCount,
        (Link<SceneObject>) pnlWeekly,
        (Link<Image>) iconWeekly,
        (Link<Text>) txtWeekly,
        (const Picture*) sprCards,
        (const Picture*) sprClanWarPoints)

    using Rewards = Map<String, int>;  // "clanWarPoints", or cards by the name of their rarity
    void SetData(int level, const Rewards& rewardDailyList, const Rewards& rewardWeeklyList);

private:
    void ShowReward(Image& icon, Text& text, const String& name, int count);
};

}
