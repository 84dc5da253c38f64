#pragma once

namespace Vantrel {

struct Invocation;

// An object whose handlers the server calls by name: one component of the client.
class ClientRpc {
public:
    virtual ~ClientRpc() = default;

    // Calls the handler that bears the method's name, with the call's own argument record.
    // Throws when there is none, when the argument doesn't fit, and whatever the handler throws.
    virtual void Invoke(const Invocation& call) = 0;
};

}
