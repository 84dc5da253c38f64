#include "framework/rpc/abstract_rpc_client.h"
#include "base/log/log.h"
#include "base/text/type_name.h"
#include "framework/config/config.h"
#include "framework/injection/container.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/rpc_error_log.h"
#include "framework/rpc/session_arguments.h"

namespace Vantrel {

HANDLERS_OF(AbstractRpcClient)

AbstractRpcClient::AbstractRpcClient(const RpcClientConfig& config, Map<String, ClientRpc*> commonComponents,
                                     std::unique_ptr<RpcProtocol> protocol)
    : protocol(std::move(protocol)), commonComponents(commonComponents),
      components{commonComponents, {{"system", this}}} {
    for (auto& name : config.allowedServerComponents) allowedServerComponents.insert(name);
}

void AbstractRpcClient::Receive(std::string_view message) {
    List<Ref<Invocation>> calls;
    try {
        calls = protocol->FromMessage(message, [this](auto& name) { return components[name]; });
    } catch (const std::exception& failure) {
        return Error(failure);
    }
    for (auto& call : calls)
        if (call) Arrive(call);
}

void AbstractRpcClient::Arrive(Ref<Invocation> call) {
    try {
        if (auto isKept = keeps; isKept && isKept(call)) return;  // a copy, since that may end it
    } catch (const std::exception& failure) {
        return Error(failure, call);
    }
    Invoke(call);
}

void AbstractRpcClient::Invoke(Ref<Invocation> call) {
    auto component = components[call->componentId + "." + call->methodName];
    if (!component) component = components[call->componentId];
    if (!component) return NotifyError(*call, "WARNING", "NotFoundComponent");
    try {
        component->Invoke(*call);
    } catch (const std::exception& failure) {
        Error(failure, call);
    }
}

void AbstractRpcClient::setSessionInfo(Ref<SetSessionInfoArguments> info) {
    sessionId = info->sessionId;
    if (sessionId.IsNullOrEmpty()) {
        sessionId = nullptr;  // no record can leave it out
        Log::Debug("[setSessionInfo] call OnSetSessionInfoInit");
        OnSetSessionInfoInit(true);
    }
    allowedServerComponents.clear();
    for (auto& name : info->serverComponentNames) allowedServerComponents.insert(name);
    if (info->conflictDevices) OnDevicesConflict();
    OnChangeSessionInfo();
}

void AbstractRpcClient::onError(Ref<ErrorArguments> error) { Error(error); }

// "WireException" for Vantrel::WireException.
static std::string ShortTypeName(const std::exception& failure) {
    std::string full = TypeName(typeid(failure));
    return full.substr(full.rfind(':') + 1);
}

void AbstractRpcClient::Error(const std::exception& failure, Ref<Invocation> call) {
    Log::Error("[Exception] StackTrace: " + StackTraceOf(failure));
    auto* unresolved = dynamic_cast<const ContainerException*>(&failure);
    for (auto cause = unresolved ? unresolved->inner : nullptr; cause; cause = cause->inner)
        Log::Error("[InnerException] StackTrace: " + StackTraceOf(*cause));
    Error(New<ErrorArguments>("ERROR", ShortTypeName(failure), failure.what(), call ? call->ToString() : ""));
}

void AbstractRpcClient::NotifyError(const Invocation& call, String level, String name) {
    Error(New<ErrorArguments>(level, name, "", call.ToString()));
}

void AbstractRpcClient::Error(Ref<ErrorArguments> error) {
    LogRpcError(*error, error->errorLevel == "ERROR" && error->errorName != "LogoutException");
    try {
        OnRpcError(error);
    } catch (const std::exception& failure) {  // the other calls of the message still have their turn
        Log::Error("A listener to errors failed: {0}", failure.what());
    }
}

}
