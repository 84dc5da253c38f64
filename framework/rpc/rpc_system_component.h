#pragma once
#include "framework/core.h"

namespace Vantrel {

struct ErrorArguments;

// Where parts of the framework report failed calls that no client knows of.
class RpcSystemComponent : public Object, public IDependent {
public:
    CLASS(RpcSystemComponent, Object)
    NEEDS((Core*) core)
    void OnInjected() override;

    void HandleError(Ref<ErrorArguments> error);

    Event<Ref<ErrorArguments>> onRrcError;
};

}
