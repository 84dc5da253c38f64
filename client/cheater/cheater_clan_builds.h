#pragma once
#include <optional>
#include "client/cheater/cheater_window.h"
#include "framework/injection/reference.h"

namespace Engine {
class InputField;
class Text;
}

namespace Kestrova::Client {

// The building that the player's clan is at. It is loaded anew from the server when the window closes.
class CheaterClanBuilds : public CheaterWindow {
public:
    CLASS(CheaterClanBuilds, CheaterWindow)
    NEEDS(
        (class ClanBuildParamsList*) _clanBuildParamsList,
        (class ClientRpcController*) _clientRpcController,
        (class ProfileController*) _profileController,
        (Reference<class Cheater>) _cheater)
    FIELDS(
        (Link<Text>) txtDonateTitle,
        (Link<SceneObject>) building,  // all that a finished one doesn't have any more
        (Link<InputField>) value,
        (Link<InputField>) donation,
        (Link<InputField>) buildRewardNumber,
        (Link<InputField>) buildRewardTimer)
    CALLS(SetDonation, SetDonationCount, SetDonateTimer, SetTimeBuilding, SetForceTimeCount, SetForceTimeTimer,
          SetForceTimeAdsTimer, SetBuildRewardTimer)

    void SetDonation();
    void SetDonationCount() { SetValue("SetDonationCount", "cheaterSetClanBuildDonatCount"); }
    void SetDonateTimer() { SetValue("SetDonateTimer", "cheaterSetClanBuildDonateTimer"); }
    void SetTimeBuilding() { SetValue("SetTimeBuilding", "cheaterSetClanBuildTimeBuilding"); }
    void SetForceTimeCount() { SetValue("SetForceTimeCount", "cheaterSetClanBuildForceTimeCount"); }
    void SetForceTimeTimer() { SetValue("SetForceTimeTimer", "cheaterSetClanBuildForceTimeTimer"); }
    void SetForceTimeAdsTimer() { SetValue("SetForceTimeAdsTimer", "cheaterSetClanBuildForceTimeAdsTimer"); }
    void SetBuildRewardTimer();
    void Hide() override;

    void OnEnabled() override;

private:
    bool IsAvailable(const char* function) const;
    std::optional<int> GetBuildDonateMax() const;  // the price of the next level; none after the last
    void SetValue(const char* function, String method);
    void SendValue(String method, int64_t value);

    bool isChanged = false;  // since it opened
};

}
