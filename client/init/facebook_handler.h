#pragma once
#include "base/values/event.h"
#include "engine/objects/class_table.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class AnalyticsController;
class ClientRpcController;
class GlobalController;
class ProfileController;
class WaitingWindow;

// Links the player's account to a Facebook login. The server either moves the player to the account that the login
// has already, and the game begins again, or links the present one, and the game goes on.
class FacebookHandler : public Object {
public:
    CLASS(FacebookHandler, Object)
    NEEDS(
        (ProfileController*) _profileController,
        (Reference<WaitingWindow>) _waitingWindow,
        (AnalyticsController*) _analyticsController,
        (ClientRpcController*) _clientRpcController,
        (GlobalController*) _globalController)

    void FbStart();
    bool IsLoggedIn();
    void LogIn();
    void LogOut();

    Event<bool> OnAuthCallback;

private:
    void InitCallback();
    void AuthCallback(String facebookUserId);
    void OnRestartGame(String token);
    void OnContinueGame(String token);
    void StopListening();

    String socialId;
};

}
