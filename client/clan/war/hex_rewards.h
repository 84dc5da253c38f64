#pragma once
#include <deque>
#include "client/rpc/clan_user/clan_war.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class AnalyticsController;
class GetPowerCardsWindow;
class HexInfoWindow;
class OpenCrateWindow;
class PointsFly;
class ProfileController;

// Stands beside the map of the clan war and shows what its hexes have brought, each thing in its own window.
class HexRewards : public BaseBehaviour {
public:
    CLASS(HexRewards, BaseBehaviour)
    NEEDS(
        (AnalyticsController*) _analyticsController,
        (ProfileController*) _profileController,
        (Reference<GetPowerCardsWindow>) _getPowerCardsWindow,
        (Reference<HexInfoWindow>) _hexInfoWindow,
        (Reference<OpenCrateWindow>) _openCrateWindow,
        (Reference<PointsFly>) _pointsFly)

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
