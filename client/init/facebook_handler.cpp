#include "client/init/facebook_handler.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "engine/outside/facebook.h"
#include "framework/storage/storage.h"

namespace Kestrova::Client {

constexpr const char* Unanswered = "facebook_unanswered";  // stored while the server has yet to say whose account it is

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
    if (IsLoggedIn()) AskForAccount(_profileController->CreateSocialIdFromFacebookId(facebookUserId));
    else Log::Debug("[FacebookHandler] the log-in failed");
    OnAuthCallback(IsLoggedIn());
    _analyticsController->SendConnectingSocialNetwork("fb");
}

void FacebookHandler::AskForAccount(String socialId) {
    StopAsking();
    _storage->PutSerialized(Unanswered, "true");
    _clientRpcController->OnRestartGame.Add(this, &FacebookHandler::OnRestartGame);
    _clientRpcController->OnContinueGame.Add(this, &FacebookHandler::OnContinueGame);
    _clientRpcController->ReplaceAccessToken(_profileController->SetSocialId(socialId));
}

void FacebookHandler::AskAgain() {
    auto socialId = _profileController->playerData->socialId;
    if (!socialId.IsNullOrEmpty() && !_storage->GetSerialized(Unanswered).IsNull()) AskForAccount(socialId);
}

void FacebookHandler::StopAsking() {
    _storage->Remove(Unanswered);
    _clientRpcController->OnRestartGame.Remove(this, &FacebookHandler::OnRestartGame);
    _clientRpcController->OnContinueGame.Remove(this, &FacebookHandler::OnContinueGame);
}

void FacebookHandler::OnRestartGame(String token) {
    StopAsking();
    _profileController->SetAccessToken(token);
    _globalController->RestartGame();
}

void FacebookHandler::OnContinueGame(String token) {
    StopAsking();
    auto& socialId = _profileController->playerData->socialId;
    _clientRpcController->Send("profile", "setFacebookId", New<SetFacebookIdArgs>(socialId));
    _profileController->SetAccessToken(token);
}

void FacebookHandler::LogOut() {
    StopAsking();
    Facebook::LogOut();
    _profileController->RemoveSocialType(SocialType::Facebook);
    String token = _profileController->SetSocialId("");
    _clientRpcController->ReplaceAccessToken(token);
    _profileController->SetAccessToken(token);
}

}
