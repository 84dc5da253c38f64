#include "framework/rpc/rpc_system_component.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/rpc_error_log.h"

namespace Vantrel {

void RpcSystemComponent::OnInjected() {
    core->onStop.Add([this] { onRrcError.Clear(); });
}

void RpcSystemComponent::HandleError(Ref<ErrorArguments> error) {
    LogRpcError(*error, error->errorLevel == "ERROR");
    onRrcError(error);
}

}
