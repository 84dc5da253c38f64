#pragma once
#include "framework/rpc/rpc_protocol.h"

namespace Vantrel {

// The binary protocol of the WebSocket connection. A message is {1: call ...}, a call is {1: the component's number,
// 2: the method's number, 3: the argument, if the call has one}, and each starts with its own length.
class ProtoRpcProtocol : public RpcProtocol {
public:
    List<Ref<Invocation>> FromMessage(std::string_view message, const Components& components) override;
    String ToMessage(const List<Ref<Invocation>>& calls) override;
};

}
