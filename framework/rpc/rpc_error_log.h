#pragma once
#include "base/log/log.h"

namespace Vantrel {

struct ErrorArguments;

// The line names the class that reports. What is no error is a warning.
void LogRpcError(const ErrorArguments& error, bool isError, LogText::Place place = LogText::Place::current());

}
