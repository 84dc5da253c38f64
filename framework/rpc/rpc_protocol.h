#pragma once
#include <functional>
#include "framework/rpc/invocation.h"

namespace Vantrel {

class ClientRpc;

// Turns calls into the message that a transport sends, and a received message into calls.
class RpcProtocol {
public:
    virtual ~RpcProtocol() = default;

    // Finds the client's component of that name, or none. A protocol may ask what its handlers take.
    using Components = std::function<ClientRpc*(const String& name)>;

    virtual List<Ref<Invocation>> FromMessage(std::string_view message, const Components& components) = 0;  // or throws
    virtual String ToMessage(const List<Ref<Invocation>>& calls) = 0;  // absent if it can't be written
};

}
