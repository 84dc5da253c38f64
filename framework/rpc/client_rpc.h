#pragma once
#include <string_view>
#include <vector>
#include "framework/rpc/invocation.h"

namespace Vantrel {

class ClientRpc;

// One call that a component of the client answers to.
struct Handler {
    std::string_view name;
    const RecordTable& (*argument)();
    void (*call)(ClientRpc&, Record& argument);
};
using HandlerTable = std::vector<Handler>;

// An object whose handlers the server calls by name: one component of the client.
// How a class declares its handlers: see handlers.h.
class ClientRpc {
public:
    virtual ~ClientRpc() = default;

    virtual const HandlerTable& Handlers() const = 0;
    const Handler* FindHandler(std::string_view name) const;  // by its exact name, or none

    // Calls the handler that bears the method's name, with the call's own argument record.
    // Throws when there is none, when the argument doesn't fit, and whatever the handler throws.
    void Invoke(const Invocation& call);
};

}
