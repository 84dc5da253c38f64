#include "framework/rpc/auth_component.h"
#include "engine/outside/device.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/i_rpc_client.h"
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/version_component.h"

namespace Vantrel {

HANDLERS_OF(AuthComponent)

void AuthComponent::OnInjected() {
    deviceId = ThisDevice::Id();
    core->WatchForReadiness([this] { return isReady; });
    rpc->OnRpcError.Add(this, &AuthComponent::OnRpcError);
}

void AuthComponent::Login(String token) {
    accessToken = token;
    rpc->SendImmediately(LoginCall());
}

Ref<Invocation> AuthComponent::LoginCall() const {
    return New<Invocation>("auth", "login",
        New<LoginArguments>(accessToken, deviceId, version->CurrentVersion(),
                            New<UnresolvedCallback>("version", "setServerVersion"),
                            New<UnresolvedCallback>("auth", "setUserId"), nullptr));
}

void AuthComponent::ReplaceAccessToken(String newAccessToken, std::function<void()> onContinue) {
    onContinueGame.Add(onContinue);
    rpc->SendImmediately("playerAuth", "replaceAccessToken",
        New<ReplaceAccessTokenArguments>(accessToken, newAccessToken, New<Callback>("auth", "restartGame"),
                                         New<Callback>("auth", "continueGame")));
}

void AuthComponent::setUserId(Ref<SetUserIdArguments> args) {
    userId = args->userId;
    isReady = true;
}
void AuthComponent::restartGame(Ref<EmptyArgs>) { core->RestartCore(); }
void AuthComponent::continueGame(Ref<EmptyArgs>) { onContinueGame(); }

void AuthComponent::OnRpcError(Ref<ErrorArguments> error) {
    auto& name = error->errorName;
    if (name == "SessionOutdated") {
        userId = nullptr;
        rpc->SendImmediately(LoginCall());
    } else if (name == "ServerUnavalable" || name == "ServerInternalError") {  // the server spells it so
        userId = "";
        isReady = true;
        rpc->Send(LoginCall());
    } else if (name == "SessionClosed") {
        userId = nullptr;
        onSessionClosed();
    }
}

}
