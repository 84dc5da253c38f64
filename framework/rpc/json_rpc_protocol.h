#pragma once
#include "framework/rpc/rpc_protocol.h"

namespace Vantrel {

// The protocol of the older HTTP transport: [["time","getServerTime",{"setServerTime":...}], ...]
class JsonRpcProtocol : public RpcProtocol {
public:
    List<Ref<Invocation>> FromMessage(std::string_view message, const Components& components) override;
    String ToMessage(const List<Ref<Invocation>>& calls) override;
};

}
