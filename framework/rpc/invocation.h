#pragma once
#include "base/values/record.h"

namespace Vantrel {

// One call between client and server, in either direction.
struct Invocation : Record {
    RECORD(Invocation,
        (String) componentId,  // "battleUser"
        (String) methodName)
    Invocation(String componentId, String methodName, Ref<Record> arguments)
        : componentId(std::move(componentId)), methodName(std::move(methodName)), arguments(std::move(arguments)) {}

    Ref<Record> arguments;  // none for a call without any; no field, so that the log never shows it

    // For logs and reports: "time.getServerTime(Vantrel::GetServerTimeArguments)". An access token doesn't show.
    std::string ToString() const;
};

}
