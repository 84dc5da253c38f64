#pragma once

namespace Vantrel {

struct ErrorArguments;

void LogRpcError(const ErrorArguments& error, bool isError);  // else it is a warning

}
