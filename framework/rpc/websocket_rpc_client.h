#pragma once
#include <mutex>
#include "engine/net/web_socket.h"
#include "framework/core.h"
#include "framework/rpc/abstract_rpc_client.h"

namespace Vantrel {

struct WebsocketRpcClientConfig;

// The connection that the game plays over. Each call leaves at once, in a message of its own. What arrives waits for
// the next frame of the game. A client never connects again by itself: for that the factory makes a new one.
class WebsocketRpcClient : public AbstractRpcClient, public IUpdateListener, public Mortal {
public:
    WebsocketRpcClient(Core& core, const WebsocketRpcClientConfig& config, Map<String, ClientRpc*> components,
                       std::unique_ptr<RpcProtocol> protocol);
    ~WebsocketRpcClient();

    void Connect() override;
    void CloseConnection(String reason) override;
    void Stop();

    bool IsOpened() const override { return socket && socket->IsOpen(); }
    bool IsAlive() override { return socket && socket->Ping(); }
    bool HasReceived() override { return socket && socket->HasReceived(); }
    void SetIsNeedCount(bool value) override;
    void Update() override;

    Event<bool> WsRpcOnConnected;      // opened or closed; the latter once for each Connect
    Event<String> WsServicesMessages;  // text frames of the server

private:
    void Transmit(Ref<Invocation> call, bool immediately) override;
    void OnOpened() { WsRpcOnConnected(true); }
    void OnClosed();

    Core& core;

    bool isListening = false;

    std::mutex receivedLock;
    std::vector<std::string> receivedMessages, servicesReceivedMessages;  // filled on the socket's thread

    std::unique_ptr<Engine::WebSocket> socket;  // last, so that its thread ends first
};

}
