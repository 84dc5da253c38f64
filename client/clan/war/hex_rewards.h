#pragma once
#include <deque>
#include "client/rpc/clan_user/clan_war.h"
#include "common/base_behaviour.h"
#include "common/data/reward.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Stands beside the map of the clan war and shows what its hexes have brought, each thing in its own window.
class HexRewards : public BaseBehaviour {
public:
    CLASS(HexRewards, BaseBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ProfileController*) _profileController,
        (Reference<class GetPowerCardsWindow>) _getPowerCardsWindow,
        (Reference<class HexInfoWindow>) _hexInfoWindow,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class PointsFly>) _pointsFly)

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    struct Taken {
        Ref<ReceiveHexRewardSuccessArgs> reward;
        Ref<LootFromChestData> cards;
        List<Ref<RewardPowerCards>> powerCards;
        int ammo = 0, dogTags = 0;  // that the player has with it
    };
    void OnReceiveHexReward(Ref<ReceiveHexRewardSuccessArgs> reward);
    void Credit(Taken& taken);
    Routine ShowRewards();
    void ShowTaken(const ReceiveHexRewardSuccessArgs& reward);
    void ShowCurrencies(const ReceiveHexRewardSuccessArgs& reward, int ammo, int dogTags);

    std::deque<Taken> _rewardToVisualizeQueue;  // the first one is being shown
};

}
