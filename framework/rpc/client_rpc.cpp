#include "framework/rpc/client_rpc.h"
#include "base/values/record_table.h"
#include "framework/rpc/empty_args.h"

namespace Vantrel {

const Handler* ClientRpc::FindHandler(std::string_view name) const {
    for (auto& handler : Handlers())  // of two with this name, one may stand for a call without an argument
        if (handler.name == name) return &handler;
    return nullptr;
}

void ClientRpc::Invoke(const Invocation& call) {
    Ref<Record> argument = call.arguments;
    if (!argument) argument = New<EmptyArgs>();
    for (auto& handler : Handlers())
        if (handler.name == call.methodName.Text() && argument->Table().Is(handler.argument()))
            return handler.call(*this, *argument);
    auto handler = FindHandler(call.methodName);
    if (!handler) throw OperationException(call.componentId + " has no handler " + call.methodName);
    throw ArgumentException(call.ToString() + " needs " + handler->argument().name);
}

}
