#pragma once
#include "engine/objects/class_table.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/i_rpc_client.h"

namespace Vantrel {
class Core;
class RpcClientFactory;
class VersionComponent;
}

namespace Kestrova::Client {

// The game's one way to its server: connects, logs in, sends, and tells what became of it.
//
// Connect first; OnRpcConnected(true) says that the server is ready for the login, and OnLogged that Send works.
// Before connecting again, close. Every connection that was tried ends with OnRpcConnected(false), unless another
// has been made meanwhile.
class ClientRpcController : public Object {
public:
    CLASS(ClientRpcController, Object)
    NEEDS((class Profile*) _profile, (IRpcClient*) _rpc, (VersionComponent*) _version, (Core*) _core)

    void ConnectToServer();
    void LoginPvpOnServer(String accessToken);
    void CloseConnection();

    // False if it can't be sent now: not connected, or not logged in. Nothing is kept for later.
    bool Send(String componentName, String methodName, Ref<Record> methodParams = New<EmptyArgs>());
    void Send(Ref<Invocation> invocation) { _rpc->Send(invocation); }  // without asking

    bool IsOpened() const;
    bool IsAlive() const;      // asks the server, and may take seconds
    bool HasReceived() const;  // anything since the last call, if only a part of a message

    // Moves the player to another token. The server answers with OnRestartGame or OnContinueGame.
    void ReplaceAccessToken(String newAccessToken);

    Event<bool> OnRpcConnected;
    Event<String> OnWsServicesMessages;  // such as "TechWorkActive"
    Event<String> OnLogged;              // with the player's id on the server
    Event<Ref<ErrorArguments>> OnRpcError;
    Event<> OnDevicesConflict;           // this and the next are heard from the next login on
    Event<Device> OnResolveDevicesConflict;
    Event<String> OnRestartGame;         // both with the access token that the player uses from now on
    Event<String> OnContinueGame;

    String userId;  // set by whoever logs in
    bool isLogin = false;
    String logoutReason;  // why the server has ended the last login, such as "AnotherDevice"; none while it hasn't

private:
    void OnSetSessionInfoInit(bool isConnect);
    void RpcFactoryOnConnected(bool isConnect);
    void WsFactoryServicesMessages(String message);
    void OnLoggedPvp(String userId);
    void RpcError(Ref<ErrorArguments> error);
    void RestartGame(String token);
    void ContinueGame(String token);
    void ForgetTokenExchange();

    RpcClientFactory* _rpcClientFactory = nullptr;  // none before the first connection
    String _accessToken;                            // of the last login
};

}
