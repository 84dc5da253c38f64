#pragma once
#include "framework/core.h"
#include "framework/rpc/abstract_rpc_client.h"
#include "framework/rpc/net.h"

namespace Vantrel {

struct HttpRpcClientConfig;

// The older transport: calls are gathered and posted every few seconds, and the server's calls come with the answers.
// It counts as never open, so that only what goes to the client directly travels over it: logins and the like.
class HttpRpcClient : public AbstractRpcClient, public IUpdateListener, public Mortal {
public:
    HttpRpcClient(Core& core, Net& net, const HttpRpcClientConfig& config, Map<String, ClientRpc*> components,
                  std::unique_ptr<RpcProtocol> protocol);
    ~HttpRpcClient();

    void CloseConnection(String) override {}
    bool IsOpened() const override { return false; }
    bool IsAlive() override { return false; }
    void Update() override;

private:
    void Transmit(Ref<Invocation> call, bool immediately) override;
    void SendInvocations();
    void ResultHandler(int status, const String& text);
    void OnChangeSessionInfo() override;
    void Stop() { net.StopHttpRequest(hearthbeatRequest); }

    Core& core;
    Net& net;
    String url;
    const int hearthBeatPeriod;  // seconds between two posts
    const bool silenceMode;      // posts nothing
    float timeForNextSend = 0;

    List<Ref<Invocation>> invocationList;         // not sent yet
    List<Ref<Invocation>> sentInvocationList;     // in the request on its way
    List<Ref<Invocation>> notAllowedInvocations;  // reported when its answer comes
    Engine::WebRequest* hearthbeatRequest = nullptr;
};

// The address with the session's id in its query, or without one.
std::string WithSession(const std::string& url, const String& sessionId);

}
