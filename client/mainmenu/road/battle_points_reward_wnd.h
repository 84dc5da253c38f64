#pragma once
#include "client/ui/row_list.h"
#include "client/ui/window_behaviour.h"
#include "common/data/battle_points.h"

namespace Engine {
class Image;
class ScrollView;
}

namespace Kestrova::Client {

class BattlePointsPoint;

// The whole road of battle points: what the player has got and what is still to come. It hangs on the road's bar, and
// other windows may come over it.
class BattlePointsRewardWnd : public WindowBehaviour {
public:
    CLASS(BattlePointsRewardWnd, WindowBehaviour)
    NEEDS(
        (class BattlePointsRewardList*) _rewardList,
        (class ProfileController*) _profileController,
        (Reference<class BattlePointsRewardController>) _road)
    FIELDS(
        (Link<SceneObject>) activePanel,
        (Link<ScrollView>) scroll,
        (Link<Image>) way,                 // behind the rewards; full as far as the player has come
        (Link<BattlePointsPoint>) point)  // hidden; each reward has a copy

    void ShowWnd() override;

    void OnFrame() override;

private:
    void ShowRewards();
    List<Ref<BattlePointsRewardData>> RewardsOnWay() const;
    float PartOfWay() const;

    RowList<BattlePointsPoint> _points;
};

}
