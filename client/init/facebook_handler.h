#pragma once
#include "base/values/event.h"
#include "engine/objects/class_table.h"
#include "framework/injection/dependent.h"

namespace Vantrel { class Storage; }

namespace Kestrova::Client {

// Links the player's account to a Facebook login. The server either moves the player to the account that the login
// has already, and the game begins again, or links the present one, and the game goes on. Once it has taken a log-out,
// the device begins as a new one. It is asked again after each login until it has answered.
class FacebookHandler : public Object, public IDependent {
public:
    CLASS(FacebookHandler, Object)
    NEEDS(
        (class ProfileController*) _profileController,
        (class AnalyticsController*) _analyticsController,
        (class ClientRpcController*) _clientRpcController,
        (class FreshStart*) _freshStart,
        (class GlobalController*) _globalController,
        (Storage*) _storage)

    void OnInjected() override;
    void FbStart();
    bool IsLoggedIn();
    void LogIn();
    void LogOut();

    Event<bool> OnAuthCallback;

private:
    void InitCallback();
    void AuthCallback(String facebookUserId);
    void AskForAccount(String token);
    void AskAgain();
    bool IsLoggingOut() const;
    void OnRestartGame(String token);
    void OnContinueGame(String token);
    void StopAsking();
};

}
