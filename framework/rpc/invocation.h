#pragma once
#include "base/values/record.h"

namespace Vantrel {

// One call between client and server, in either direction.
struct Invocation : Shared {
    String componentId;     // "battleUser"
    String methodName;
    Ref<Record> arguments;  // none for a call without any

    Invocation() = default;
    Invocation(String componentId, String methodName, Ref<Record> arguments = nullptr)
        : componentId(std::move(componentId)), methodName(std::move(methodName)), arguments(std::move(arguments)) {}

    // For logs and reports: "time.getServerTime(GetServerTimeArguments)". An access token doesn't show.
    std::string ToString() const;
};

}
