#pragma once
#include "framework/rpc/invocation.h"

namespace Vantrel {

// Turns calls into the message that a transport sends, and a received message into calls.
class RpcProtocol {
public:
    virtual ~RpcProtocol() = default;

    virtual List<Ref<Invocation>> FromMessage(std::string_view message) = 0;  // throws if it can't be read
    virtual String ToMessage(const List<Ref<Invocation>>& calls) = 0;         // absent if it can't be written
};

}
