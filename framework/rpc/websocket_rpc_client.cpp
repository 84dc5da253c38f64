#include "framework/rpc/websocket_rpc_client.h"
#include "base/log/log.h"
#include "engine/objects/life.h"
#include "engine/outside/console.h"
#include "framework/config/config.h"
#include "framework/rpc/hide_tokens.h"

namespace Vantrel {

WebsocketRpcClient::WebsocketRpcClient(Core& core, const WebsocketRpcClientConfig& config,
                                       Map<String, ClientRpc*> components, std::unique_ptr<RpcProtocol> protocol)
    : AbstractRpcClient(config, components, std::move(protocol)), core(core) {
    auto keepIn = [this](std::vector<std::string>& messages) {
        return [this, &messages](std::string message) {
            std::lock_guard lock(receivedLock);
            messages.push_back(std::move(message));
        };
    };
    socket = std::make_unique<Engine::WebSocket>(config.url, Engine::WebSocket::Events{
        .onOpen = [this] {
            Log::Debug("ws open");
            this->core.nextUpdate.Add(this, &WebsocketRpcClient::OnOpened);
        },
        .onClose = [this](int code, const std::string& reason) {
            Log::Debug("ws close: {0}; {1}", code, HideTokens(reason));
            this->core.nextUpdate.Add(this, &WebsocketRpcClient::OnClosed);
        },
        .onText = keepIn(servicesReceivedMessages),
        .onBinary = keepIn(receivedMessages),
        .onError = [](const std::string& fault) { Log::Debug("ws error: {0}", fault); }});
}

WebsocketRpcClient::~WebsocketRpcClient() { core.RemoveListener(this); }

void WebsocketRpcClient::Connect() {
    Log::Debug("[WebsocketRpcClient][Connect] call ConnectAsync");
    isListening = true;
    core.AddListener(this);
    core.onStop.Add(this, &WebsocketRpcClient::Stop);
    socket->ConnectAsync();
}

void WebsocketRpcClient::CloseConnection(String) {
    Log::Debug("[WebsocketRpcClient][CloseConnection]");
    Stop();
}

void WebsocketRpcClient::Stop() {
    Log::Debug("[WebsocketRpcClient][CloseConnection] call CloseAsync");
    isListening = false;
    core.RemoveListener(this);
    if (socket) socket->CloseAsync();
}

// What had arrived before the end still counts, unless it was the game that ended the connection.
void WebsocketRpcClient::OnClosed() {
    if (isListening) Engine::Life::Guard("The last messages", [this] { Update(); });
    socket = nullptr;
    WsRpcOnConnected(false);
}

void WebsocketRpcClient::Update() {
    std::vector<std::string> messages, texts;
    {
        std::lock_guard lock(receivedLock);
        messages.swap(receivedMessages);
        texts.swap(servicesReceivedMessages);
    }
    for (auto& message : messages) {
        Receive(message);
        if (needCount) totalReceiveBytes += message.size();
    }
    for (auto& text : texts) WsServicesMessages(text);
}

void WebsocketRpcClient::Transmit(Ref<Invocation> call, bool) {
    if (!IsAllowed(*call)) return NotifyError(*call, "WARNING", "NotAllowedComponent");
    String message = protocol->ToMessage({call});
    if (message.IsNull()) return;
    if (needCount) totalSentBytes += message.size();
    try {
        if (!socket) throw Engine::NotOpenException("The connection is closed.");
        socket->Send(message);
    } catch (const Engine::NotOpenException& refusal) {
        Engine::Console::Warning("[Send] Message: " + std::string(refusal.what()));
    }
}

void WebsocketRpcClient::SetIsNeedCount(bool value) {
    needCount = value;
    if (value) totalSentBytes = totalReceiveBytes = 0;
}

}
