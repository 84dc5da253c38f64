#pragma once
#include "framework/config/config.h"
#include "framework/rpc/abstract_rpc_client.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/proto_rpc_protocol.h"

// A client without a line: it keeps what it should send, and takes messages from the test.
class RecordingRpcClient : public Vantrel::AbstractRpcClient {
public:
    explicit RecordingRpcClient(Vantrel::Map<Vantrel::String, Vantrel::ClientRpc*> components = {})
        : AbstractRpcClient(*Vantrel::New<Vantrel::WebsocketRpcClientConfig>(), components,
                            std::make_unique<Vantrel::ProtoRpcProtocol>()) {}
    using AbstractRpcClient::IsAllowed;
    using AbstractRpcClient::Receive;
    void Receive(const Vantrel::List<Vantrel::Ref<Vantrel::Invocation>>& calls) { Receive(protocol->ToMessage(calls)); }

    void CloseConnection(Vantrel::String) override {}
    bool IsOpened() const override { return false; }
    bool IsAlive() override { return false; }

    std::string sent;  // "auth.login! " for one that had to leave at once
    Vantrel::Ref<Vantrel::Record> lastArgument;

private:
    void Transmit(Vantrel::Ref<Vantrel::Invocation> call, bool immediately) override {
        sent += call->componentId + "." + call->methodName + (immediately ? "! " : " ");
        lastArgument = call->arguments;
    }
};
