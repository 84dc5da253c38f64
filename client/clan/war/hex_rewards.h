#pragma once
#include <deque>
#include "client/rpc/clan_user/clan_war.h"
#include "common/base_behaviour.h"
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
    void OnReceiveHexReward(Ref<ReceiveHexRewardSuccessArgs> reward);
    Routine ShowRewards();
    void ShowTaken(const ReceiveHexRewardSuccessArgs& reward);
    void GiveCurrencies(const ReceiveHexRewardSuccessArgs& reward);

    std::deque<Ref<ReceiveHexRewardSuccessArgs>> _rewardToVisualizeQueue;  // the first one is being shown
};

}
