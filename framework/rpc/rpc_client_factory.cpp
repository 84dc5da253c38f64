#include "framework/rpc/rpc_client_factory.h"
#include "framework/rpc/http_rpc_client.h"
#include "framework/rpc/json_rpc_protocol.h"
#include "framework/rpc/proto_rpc_protocol.h"
#include "framework/rpc/websocket_rpc_client.h"

namespace Vantrel {

IRpcClient* RpcClientFactory::CreateWsRpcClient(const WebsocketRpcClientConfig& config) {
    auto client = new WebsocketRpcClient(*core, config, components, std::make_unique<ProtoRpcProtocol>());
    clients.emplace_back(client);
    rpcClient = client;
    // A connection that was replaced may still be closing: its end is no news of the present one.
    client->WsRpcOnConnected.Add([this, client, listeners = RpcFactoryOnConnected](bool isOpened) {
        if (client == rpcClient) listeners(isOpened);
    });
    client->WsServicesMessages = WsServicesMessages;
    return client;
}

IRpcClient* RpcClientFactory::CreateHttpRpcClient(const HttpRpcClientConfig& config) {
    auto client = new HttpRpcClient(*core, *net, config, components, std::make_unique<JsonRpcProtocol>());
    clients.emplace_back(client);
    return rpcClient = client;
}

}
