#pragma once
#include <exception>
#include "base/values/event.h"
#include "framework/rpc/invocation.h"

namespace Vantrel {

class ClientRpc;
struct ErrorArguments;

PLAIN_ENUM(Device, Local, FromServer)

// A connection to the game server. Game code reaches it through ClientRpcController.
class IRpcClient {
public:
    virtual ~IRpcClient() = default;

    virtual void Connect() {}  // once, where there is a line to open
    virtual void Send(Ref<Invocation> call) = 0;
    virtual void SendImmediately(Ref<Invocation> call) = 0;
    void Send(String component, String method, Ref<Record> arguments) {
        Send(New<Invocation>(component, method, arguments));
    }
    void SendImmediately(String component, String method, Ref<Record> arguments) {
        SendImmediately(New<Invocation>(component, method, arguments));
    }
    virtual void CloseConnection(String reason) = 0;

    // Components that the server may call, shared by all clients.
    virtual void AddComponent(String name, ClientRpc* component) = 0;
    virtual void RemoveComponent(String name) = 0;

    virtual bool IsSessionOpen() const = 0;
    virtual void ResolveConflict(Device device) = 0;

    virtual void Error(const std::exception& failure, Ref<Invocation> call = nullptr) = 0;
    virtual void Error(Ref<ErrorArguments> error) = 0;

    Event<> OnDevicesConflict;
    Event<Device> OnResolveDevicesConflict;
    Event<Ref<ErrorArguments>> OnRpcError;
    Event<bool> OnSetSessionInfoInit;  // the server's first call on a new connection has arrived
};

}
