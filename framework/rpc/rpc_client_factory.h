#pragma once
#include <memory>
#include <vector>
#include "engine/objects/class_table.h"
#include "framework/rpc/abstract_rpc_client.h"

namespace Vantrel {

struct HttpRpcClientConfig;
struct WebsocketRpcClientConfig;

// Makes the connections to the game server and holds the components that the server may call on any of them.
class RpcClientFactory : public Object {
public:
    CLASS(RpcClientFactory, Object)
    NEEDS((class Core*) core, (class Net*) net)

    void AddComponent(String name, ClientRpc* component) { components.Add(name, component); }

    // The new client is the current one; earlier ones stay as they are. It tells its state to those who listen to the
    // events below now, until the next one is made.
    IRpcClient* CreateWsRpcClient(const WebsocketRpcClientConfig& config);
    IRpcClient* CreateHttpRpcClient(const HttpRpcClientConfig& config);

    AbstractRpcClient* Client() const { return rpcClient; }  // the current one
    // Of the current client; without one everything is false or 0.
    bool IsOpened() const { return rpcClient && rpcClient->IsOpened(); }
    bool IsAlive() const { return rpcClient && rpcClient->IsAlive(); }
    bool HasReceived() const { return rpcClient && rpcClient->HasReceived(); }
    bool NeedCount() const { return rpcClient && rpcClient->needCount; }
    void SetNeedCount(bool value) const { if (rpcClient) rpcClient->SetIsNeedCount(value); }
    int64_t TotalSentBytes() const { return rpcClient ? rpcClient->totalSentBytes : 0; }
    int64_t TotalReceiveBytes() const { return rpcClient ? rpcClient->totalReceiveBytes : 0; }

    Event<bool> RpcFactoryOnConnected;
    Event<String> WsServicesMessages;
    Map<String, ClientRpc*> components;  // "profile.GameResult" takes this one call away from "profile"

private:
    std::vector<std::unique_ptr<AbstractRpcClient>> clients;  // kept, since services hold them
    AbstractRpcClient* rpcClient = nullptr;
};

}
