#pragma once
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
        (Link<SceneObject>) building,  // all that only an unfinished one has
        (Link<InputField>) value,
        (Link<InputField>) donation,
        (Link<InputField>) buildRewardNumber,
        (Link<InputField>) buildRewardTimer)
    CALLS(SetDonation, SetValue, SetBuildRewardTimer)

    void SetDonation();
    void SetValue(String method);  // one of the commands that take a number
    void SetBuildRewardTimer();
    void Hide() override;

    void OnEnabled() override;

private:
    bool IsAvailable(const char* function) const;
    int GetBuildDonateMax() const;  // the price of the next level; 0 after the last
    void SendValue(String method, int64_t value);

    bool isChanged = false;  // since it opened
};

}
