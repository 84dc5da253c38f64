#pragma once
#include "base/values/map.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// A friend's link that started the game makes both friends:
//
//     tolvane://invite?userId=0a1b2c3d-0000-4000-8000-0123456789ab&time=1735689600000
//
// The system keeps it as the preference "launchedUrl", and it counts once.
class LaunchedUrlController : public BaseBehaviour {
public:
    CLASS(LaunchedUrlController, BaseBehaviour)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class MenuUnlocks*) _menuUnlocks,
        (class Profile*) _profile)

    void AddFriendByUrl();
    static Map<String, String> GetRequestParameters(String url);  // those without a value are empty
    static bool ChechValidityOfUserId(String userId);

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void OnBegin() override { AddFriendByUrl(); }
};

}
