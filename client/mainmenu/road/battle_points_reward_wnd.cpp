#include "client/mainmenu/road/battle_points_reward_wnd.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/road/battle_points_point.h"
#include "client/mainmenu/road/battle_points_reward_controller.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_view.h"

namespace Kestrova::Client {

void BattlePointsRewardWnd::ShowWnd() {
    WindowBehaviour::ShowWnd();
    RemoveFromShownList();  // it never holds the others back
    if (_profileController->profileData) ShowRewards();
}

// The bar moves when the phone is unfolded.
void BattlePointsRewardWnd::OnFrame() {
    if (!isShowing || !_road) return;
    auto& bar = *_road->activeObj;
    auto place = activePanel->WorldPosition();
    place.y = bar.World().At({0, bar.rectangle->Low().y, 0}).y;
    activePanel->SetWorldPosition(place);
}

// Some leave it once they are taken.
List<Ref<BattlePointsRewardData>> BattlePointsRewardWnd::RewardsOnWay() const {
    auto& profile = *_profileController->profileData->battlePointsRewardProfile;
    auto rewards = _rewardList->battlePointRewardDataList.Copy();
    rewards.RemoveAll([&](auto& reward) { return reward->isDestroyable && profile.GetRewardState(reward->id); });
    return rewards;
}

void BattlePointsRewardWnd::ShowRewards() {
    auto& profile = *_profileController->profileData->battlePointsRewardProfile;
    _points.Show(*point, RewardsOnWay(), [](auto&) {}, [&](auto& view, auto& reward) {
        view.Show(reward, profile.GetRewardState(reward.id));
    });
    Layout::Rebuild(*scroll->content);
    way->fill = PartOfWay();
    float all = scroll->content->rectangle->Size().x, seen = scroll->content->Parent()->rectangle->Size().x;
    if (all > seen) scroll->SetPosition({(way->fill * all - seen / 2) / (all - seen), 0});  // he stands in the middle
}

// How far along the road the player is, on which the rewards stand at even distances.
float BattlePointsRewardWnd::PartOfWay() const {
    auto rewards = RewardsOnWay();
    int own = _profileController->profileData->battlePoints, last = 0;
    if (rewards.IsEmpty() || own >= rewards.Last()->battlePoints) return 1;
    float passed = 0;
    for (auto& reward : rewards) {
        if (own < reward->battlePoints) {
            passed += (float(own) - last) / (float(reward->battlePoints) - last);
            break;
        }
        last = reward->battlePoints;
        ++passed;
    }
    return std::max(passed - 0.5f, 0.f) / rewards.Count();
}

}
