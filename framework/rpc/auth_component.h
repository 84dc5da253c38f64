#pragma once
#include "framework/core.h"
#include "framework/rpc/auth.h"
#include "framework/rpc/handlers.h"

namespace Vantrel {

struct ErrorArguments;
struct SetUserIdArguments;

// Who this client is to the server: the component "auth". The game logs in through ClientRpcController; this one
// renews a login that the server calls outdated, and knows the device.
class AuthComponent : public Object, public Auth, public ClientRpc, public IDependent {
public:
    CLASS(AuthComponent, Object)
    NEEDS((Core*) core, (class IRpcClient*) rpc, (class VersionComponent*) version)
    void OnInjected() override;

    void Login(String accessToken) override;
    String UserId() const override { return userId; }
    String DeviceId() const override { return deviceId; }
    String AccessToken() const override { return accessToken; }
    void ReplaceAccessToken(String) override {}  // accounts change through ClientRpcController
    void ReplaceAccessToken(String newAccessToken, std::function<void()> onContinue);

    Event<> onContinueGame;   // the server has replaced the token
    Event<> onSessionClosed;

    HANDLERS(AuthComponent)
    HANDLES(setUserId, SetUserIdArguments)
    HANDLES(restartGame, EmptyArgs)
    HANDLES(continueGame, EmptyArgs)

private:
    Ref<Invocation> LoginCall() const;
    void OnRpcError(Ref<ErrorArguments> error);

    String userId, accessToken, deviceId;
    bool isReady = false;
};

}
