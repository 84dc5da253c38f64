#include "client/rpc/client_rpc_controller.h"
#include "base/log/log.h"
#include "client/rpc/profile/profile.h"
#include "engine/outside/device.h"
#include "framework/config/config.h"
#include "framework/core.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/login_arguments.h"
#include "framework/rpc/rpc_client_factory.h"
#include "framework/rpc/version_component.h"

namespace Kestrova::Client {

void ClientRpcController::ConnectToServer() {
    Log::Debug("[ClientRpcController] ConnectToServer");
    _rpcClientFactory = Core::Resolve<RpcClientFactory>();
    auto& factory = *_rpcClientFactory;
    factory.RpcFactoryOnConnected.AddIfMissed(this, &ClientRpcController::RpcFactoryOnConnected);
    factory.WsServicesMessages.AddIfMissed(this, &ClientRpcController::WsFactoryServicesMessages);

    if (_rpc) _rpc->OnSetSessionInfoInit.Remove(this, &ClientRpcController::OnSetSessionInfoInit);
    _rpc = factory.CreateWsRpcClient(*_core->config->MainWsRpcClient);
    _rpc->OnSetSessionInfoInit.Add(this, &ClientRpcController::OnSetSessionInfoInit);
    _rpc->Connect();
}

void ClientRpcController::OnSetSessionInfoInit(bool isConnect) {
    if (!IsOpened()) {
        Log::Debug("[ClientRpcController][OnSetSessionInfoInit] CloseConnection!!! ");
        return CloseConnection();
    }
    Log::Debug("[ClientRpcController][OnSetSessionInfoInit] OnConnected isConnect: {0}", isConnect);
    OnRpcConnected(isConnect);
}

// That the socket is open says nothing yet: the server's session information has to come first.
void ClientRpcController::RpcFactoryOnConnected(bool isConnect) {
    if (isConnect) return;
    Log::Debug("[ClientRpcController][RpcFactoryOnConnected] OnRpcConnected(false) ");
    OnRpcConnected(false);
}

void ClientRpcController::LoginPvpOnServer(String accessToken) {
    Log::Debug("[ClientRpcController] LoginPvpOnServer CurrentVersion {0}", _version->CurrentVersion());
    _accessToken = accessToken;
    logoutReason = nullptr;
    _profile->OnLoggedPvp.AddIfMissed(this, &ClientRpcController::OnLoggedPvp);
    _rpc->OnRpcError.AddIfMissed(this, &ClientRpcController::RpcError);  // which may also be the answer
    auto answer = [](String method) { return New<UnresolvedCallback>("profile", method); };
    _rpc->Send("auth", "loginPvp", New<LoginArguments>(
        accessToken, ThisDevice::Id(), _version->CurrentVersion(),
        answer("SetServerVersion"), answer("SetUserId"), answer("SetTechnicalWork")));
}

void ClientRpcController::OnLoggedPvp(String userId) {
    isLogin = true;
    _profile->OnLoggedPvp.Remove(this, &ClientRpcController::OnLoggedPvp);
    _rpc->OnDevicesConflict = OnDevicesConflict;
    _rpc->OnResolveDevicesConflict = OnResolveDevicesConflict;
    OnLogged(userId);
}

void ClientRpcController::WsFactoryServicesMessages(String message) { OnWsServicesMessages(message); }
void ClientRpcController::RpcError(Ref<ErrorArguments> error) {
    if (error->errorLevel == "ERROR" && error->errorName == "LogoutException")
        logoutReason = error->errorMessage.Text();  // a logout without a text has an empty one
    OnRpcError(error);
}

bool ClientRpcController::Send(String componentName, String methodName, Ref<Record> methodParams) {
    if (!IsOpened() || !isLogin) return false;
    _rpc->Send(componentName, methodName, methodParams);
    return true;
}

bool ClientRpcController::IsOpened() const { return _rpcClientFactory && _rpcClientFactory->IsOpened(); }
bool ClientRpcController::IsAlive() const { return _rpcClientFactory && _rpcClientFactory->IsAlive(); }
bool ClientRpcController::HasReceived() const { return _rpcClientFactory && _rpcClientFactory->HasReceived(); }

void ClientRpcController::CloseConnection() {
    Log::Debug("[ClientRpcController] CloseConnection");
    if (_rpcClientFactory) {
        _rpcClientFactory->RpcFactoryOnConnected.Remove(this, &ClientRpcController::RpcFactoryOnConnected);
        _rpcClientFactory->WsServicesMessages.Remove(this, &ClientRpcController::WsFactoryServicesMessages);
    }
    isLogin = false;
    if (_rpc) _rpc->CloseConnection("");
}

void ClientRpcController::ReplaceAccessToken(String newAccessToken) {
    ForgetTokenExchange();
    _profile->OnRestartGame.Add(this, &ClientRpcController::RestartGame);
    _profile->OnContinueGame.Add(this, &ClientRpcController::ContinueGame);
    _rpc->Send("playerAuth", "replaceAccessToken", New<ReplaceAccessTokenArguments>(
        _accessToken, newAccessToken,
        New<Callback>("profile", "RestartGame"), New<Callback>("profile", "ContinueGame")));
}

void ClientRpcController::ForgetTokenExchange() {
    _profile->OnRestartGame.Remove(this, &ClientRpcController::RestartGame);
    _profile->OnContinueGame.Remove(this, &ClientRpcController::ContinueGame);
}

void ClientRpcController::RestartGame(String token) {
    ForgetTokenExchange();
    _core->RestartCore();
    OnRestartGame(token);
    Log::Debug("[ClientRpcController] RestartGame");
}

void ClientRpcController::ContinueGame(String token) {
    ForgetTokenExchange();
    OnContinueGame(token);
    Log::Debug("[ClientRpcController] OnContinueGame");
}

}
