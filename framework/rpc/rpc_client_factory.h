#pragma once
#include "framework/values/event.h"
#include "framework/values/map.h"
#include "framework/values/string.h"

namespace Vantrel {

class ClientRpc;

// Makes the connections to the game server and holds the components that the server may call on any of them.
class RpcClientFactory {
public:
    void AddComponent(String name, ClientRpc* component) { components.Add(name, component); }

    Map<String, ClientRpc*> components;
    Event<bool> RpcFactoryOnConnected;   // on the socket's thread: opened or closed
    Event<String> WsServicesMessages;    // text frames of the server
};

}
