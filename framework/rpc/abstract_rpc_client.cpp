#include "framework/rpc/abstract_rpc_client.h"
#include <cxxabi.h>
#include "base/log/log.h"
#include "framework/config/config.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/rpc_error_log.h"
#include "framework/rpc/session_arguments.h"

namespace Vantrel {

HANDLERS_OF(AbstractRpcClient)

AbstractRpcClient::AbstractRpcClient(const RpcClientConfig& config, Map<String, ClientRpc*> components,
                                     std::unique_ptr<RpcProtocol> protocol)
    : protocol(std::move(protocol)), components(components) {
    for (auto& name : config.allowedServerComponents) allowedServerComponents.insert(name);
}

void AbstractRpcClient::Receive(std::string_view message) {
    List<Ref<Invocation>> calls;
    try {
        calls = protocol->FromMessage(message, [this](auto& name) { return FindComponent(name); });
    } catch (const std::exception& failure) {
        return Error(failure);
    }
    for (auto& call : calls) Arrive(call);
}

ClientRpc* AbstractRpcClient::FindComponent(const String& name) {
    auto known = components.Find(name);
    return known ? *known : name == "system" ? this : nullptr;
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
    auto component = FindComponent(call->componentId + "." + call->methodName);
    if (!component) component = FindComponent(call->componentId);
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
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(typeid(failure).name(), 0, 0, 0), std::free);
    std::string full = name ? name.get() : "exception";
    return full.substr(full.rfind(':') + 1);
}

void AbstractRpcClient::Error(const std::exception& failure, Ref<Invocation> call) {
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
