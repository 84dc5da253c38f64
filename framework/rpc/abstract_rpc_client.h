#pragma once
#include <set>
#include "base/values/dictionary_aggregator.h"
#include "framework/rpc/handlers.h"
#include "framework/rpc/i_rpc_client.h"
#include "framework/rpc/rpc_protocol.h"

namespace Vantrel {

struct RpcClientConfig;

// What all transports share: it gives received calls to the components that they name, keeps what the server says of
// the session, and reports every failure in one form. To the server it is itself the component "system".
class AbstractRpcClient : public IRpcClient, public ClientRpc {
public:
    AbstractRpcClient(const RpcClientConfig& config, Map<String, ClientRpc*> commonComponents,
                      std::unique_ptr<RpcProtocol> protocol);

    void Send(Ref<Invocation> call) override { Transmit(call, false); }
    void SendImmediately(Ref<Invocation> call) override { Transmit(call, true); }
    using IRpcClient::Send;
    using IRpcClient::SendImmediately;

    void AddComponent(String name, ClientRpc* component) override { commonComponents.Add(name, component); }
    void RemoveComponent(String name) override { commonComponents.Remove(name); }

    bool IsSessionOpen() const override { return !sessionId.IsNull(); }
    void ResolveConflict(Device device) override { OnResolveDevicesConflict(device); }

    void Error(const std::exception& failure, Ref<Invocation> call = nullptr) override;
    void Error(Ref<ErrorArguments> error) override;

    virtual bool IsOpened() const = 0;
    virtual bool IsAlive() = 0;  // asks the server, and may take seconds
    virtual bool HasReceived() { return false; }  // anything since the last call, if only a part of a message

    // Calls a component of this client. One that fails is reported.
    void Invoke(Ref<Invocation> call);
    // Hears of each call of the server first. What it keeps reaches nobody until it is given to Invoke.
    std::function<bool(const Ref<Invocation>&)> keeps;

    virtual void SetIsNeedCount(bool) {}  // starts the count of bytes anew, or ends it

    bool needCount = false;
    int64_t totalSentBytes = 0;
    int64_t totalReceiveBytes = 0;

    HANDLERS(AbstractRpcClient)
    HANDLES(setSessionInfo, SetSessionInfoArguments)
    HANDLES(onError, ErrorArguments)

protected:
    virtual void Transmit(Ref<Invocation> call, bool immediately) = 0;
    virtual void OnChangeSessionInfo() {}

    bool IsAllowed(const Invocation& call) const { return allowedServerComponents.contains(call.componentId); }
    void NotifyError(const Invocation& call, String level, String name);
    void Receive(std::string_view message);

    const std::unique_ptr<RpcProtocol> protocol;
    String sessionId;

private:
    void Arrive(Ref<Invocation> call);

    Map<String, ClientRpc*> commonComponents;             // the same map for all clients
    DictionaryAggregator<String, ClientRpc*> components;  // these, and this client itself
    std::set<String> allowedServerComponents;             // those that this client may call
};

}
