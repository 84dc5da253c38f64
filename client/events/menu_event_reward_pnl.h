#pragma once
#include "common/base_behaviour.h"
#include "common/data/reward.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class EventRewardWndElement;
struct DeathTimeTopItem;

// What the player can still earn by holding out longer, and who has held out longest.
class MenuEventRewardPnl : public BaseBehaviour {
public:
    CLASS(MenuEventRewardPnl, BaseBehaviour)
    NEEDS((class ClientRpcController*) _clientRpcController)
    FIELDS(
        (Link<EventRewardWndElement>) reward,  // each one gets a copy
        (Link<Text>) bestTimeText,
        (List<Link<Text>>) bestTimeNames,      // a row for each of the best
        (List<Link<Text>>) bestTimeLabels)

    void InitReward(const List<Ref<RewardElement>>& rewards);
    void UpdateBestTime(int time, const List<Ref<DeathTimeTopItem>>& dtBestTimes);
    static List<Ref<RewardElement>> SortReward(const List<Ref<RewardElement>>& rewards);

private:
    std::vector<SceneObject*> _rewards;
};

}
