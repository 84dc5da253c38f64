#include "framework/rpc/http_rpc_client.h"
#include <sstream>
#include "base/text/trimmed.h"
#include "engine/time/clock.h"
#include "framework/config/config.h"

namespace Vantrel {

HttpRpcClient::HttpRpcClient(Core& core, Net& net, const HttpRpcClientConfig& config,
                             Map<String, ClientRpc*> components, std::unique_ptr<RpcProtocol> protocol)
    : AbstractRpcClient(config, components, std::move(protocol)),
      core(core),
      net(net),
      url(config.url),
      hearthBeatPeriod(config.period),
      silenceMode(config.silenceMode) {
    core.AddListener(this);
    core.onStop.Add(this, &HttpRpcClient::Stop);
}

HttpRpcClient::~HttpRpcClient() { core.RemoveListener(this); }

void HttpRpcClient::Transmit(Ref<Invocation> call, bool immediately) {
    invocationList.Add(call);
    if (immediately) timeForNextSend = 0;
}

void HttpRpcClient::Update() {
    if (hearthbeatRequest) return;
    timeForNextSend -= Clock::UnscaledTime();
    if (timeForNextSend > 0 || silenceMode) return;
    timeForNextSend = hearthBeatPeriod;
    if (!invocationList.IsEmpty()) SendInvocations();
}

void HttpRpcClient::SendInvocations() {
    for (auto& call : invocationList) (IsAllowed(*call) ? sentInvocationList : notAllowedInvocations).Add(call);
    invocationList.Clear();
    hearthbeatRequest = net.MakeHttpPostRequest(url, protocol->ToMessage(sentInvocationList),
                                                [this](int status, String text) { ResultHandler(status, text); });
}

void HttpRpcClient::ResultHandler(int status, const String& text) {
    hearthbeatRequest = nullptr;
    auto sent = std::exchange(sentInvocationList, {});
    auto notAllowed = std::exchange(notAllowedInvocations, {});
    if (status == 200) Receive(text);
    else for (auto& call : sent) NotifyError(*call, "ERROR", "ServerInternalError");
    for (auto& call : notAllowed) NotifyError(*call, "WARNING", "NotAllowedComponent");
}

void HttpRpcClient::OnChangeSessionInfo() { url = WithSession(url, sessionId); }

std::string WithSession(const std::string& url, const String& sessionId) {
    size_t question = std::min(url.find('?'), url.size());
    std::istringstream pieces(url.substr(question));
    std::string query;
    bool isIn = sessionId.IsNull();
    auto add = [&](const std::string& key, const std::string& value) {
        query += (query.empty() ? "?" : "&") + key + "=" + value;
    };
    for (std::string piece; std::getline(pieces, piece, '&');) {
        size_t equals = piece.find('=');
        if (equals == std::string::npos || equals != piece.rfind('=')) continue;
        std::string key = Trimmed(piece.substr(0, equals), "? ");
        if (!IsSameInAnyCase(key, "beSessionID")) add(key, Trimmed(piece.substr(equals + 1), " \t\r\n"));
        else if (!std::exchange(isIn, true)) add(key, sessionId);
    }
    if (!isIn) add("beSessionID", sessionId);
    return url.substr(0, question) + query;
}

}
