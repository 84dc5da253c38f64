#include "framework/rpc/client_rpc.h"
#include "base/values/record_table.h"
#include "framework/rpc/empty_args.h"

namespace Vantrel {

const Handler* ClientRpc::FindHandler(std::string_view name) const {
    for (auto& handler : Handlers())
        if (handler.name == name) return &handler;
    return nullptr;
}

void ClientRpc::Invoke(const Invocation& call) {
    auto handler = FindHandler(call.methodName);
    if (!handler) throw OperationException(call.componentId + " has no handler " + call.methodName);
    Ref<Record> argument = call.arguments;
    if (!argument) argument = New<EmptyArgs>();
    if (!argument->Table().Is(handler->argument()))
        throw ArgumentException(call.ToString() + " needs " + handler->argument().name);
    handler->call(*this, *argument);
}

}
