#include "client/init/facebook_handler.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/settings/fresh_start.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "engine/outside/facebook.h"
#include "framework/storage/storage.h"

namespace Kestrova::Client {

// Holds the token asked for until the server has said whose account it is. The player keeps his own as long.
constexpr const char* Unanswered = "facebook_unanswered";

void FacebookHandler::OnInjected() { _clientRpcController->OnLogged.Add(this, &FacebookHandler::AskAgain); }

void FacebookHandler::FbStart() {
    if (Facebook::isInitialised) Facebook::ActivateApp();
    else Facebook::Initialise([this] { InitCallback(); });
}

void FacebookHandler::InitCallback() {
    if (IsLoggedIn()) {
        Log::Debug("[FacebookHandler] logged in");
        _profileController->AddSocialType(SocialType::Facebook);
    }
    Log::Debug("[FacebookHandler] Call FB.Init");
    Facebook::LogEventsByItself();
}

bool FacebookHandler::IsLoggedIn() { return Facebook::IsLoggedIn(); }

void FacebookHandler::LogIn() {
    Facebook::UseNativeShareDialog();
    Facebook::LogIn({"public_profile", "email"}, [this](String userId) { AuthCallback(userId); });
}

void FacebookHandler::AuthCallback(String facebookUserId) {
    if (IsLoggedIn())
        AskForAccount(_profileController->SetSocialId(_profileController->CreateSocialIdFromFacebookId(facebookUserId)));
    else Log::Debug("[FacebookHandler] the log-in failed");
    OnAuthCallback(IsLoggedIn());
    _analyticsController->SendConnectingSocialNetwork("fb");
}

void FacebookHandler::AskForAccount(String token) {
    StopAsking();
    _storage->PutSerialized(Unanswered, token);
    _clientRpcController->OnRestartGame.Add(this, &FacebookHandler::OnRestartGame);
    _clientRpcController->OnContinueGame.Add(this, &FacebookHandler::OnContinueGame);
    _clientRpcController->ReplaceAccessToken(token);
}

void FacebookHandler::AskAgain() {
    auto token = _storage->GetSerialized(Unanswered);
    if (!token.IsNull()) AskForAccount(token);
}

bool FacebookHandler::IsLoggingOut() const { return _profileController->playerData->socialId.IsNullOrEmpty(); }

void FacebookHandler::StopAsking() {
    _storage->Remove(Unanswered);
    _clientRpcController->OnRestartGame.Remove(this, &FacebookHandler::OnRestartGame);
    _clientRpcController->OnContinueGame.Remove(this, &FacebookHandler::OnContinueGame);
}

void FacebookHandler::OnRestartGame(String token) {
    StopAsking();
    if (IsLoggingOut()) return _freshStart->Begin();
    _profileController->SetAccessToken(token);
    _globalController->RestartGame();
}

void FacebookHandler::OnContinueGame(String token) {
    StopAsking();
    if (IsLoggingOut()) return _freshStart->Begin();
    auto& socialId = _profileController->playerData->socialId;
    _clientRpcController->Send("profile", "setFacebookId", New<SetFacebookIdArgs>(socialId));
    _profileController->SetAccessToken(token);
}

void FacebookHandler::LogOut() {
    Facebook::LogOut();
    _profileController->RemoveSocialType(SocialType::Facebook);
    AskForAccount(_profileController->SetSocialId(""));
}

}
