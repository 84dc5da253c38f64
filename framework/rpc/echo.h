#pragma once
#include "engine/objects/class_table.h"
#include "framework/rpc/handlers.h"

namespace Vantrel {

// The component "echo": known to the server, but it answers nothing.
class Echo : public Object, public ClientRpc {
public:
    CLASS(Echo, Object)
    const HandlerTable& Handlers() const override {
        static const HandlerTable none;
        return none;
    }
};

}
