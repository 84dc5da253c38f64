#include "framework/rpc/rpc_error_log.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/hide_tokens.h"

namespace Vantrel {

static String WithoutTokens(const String& text) { return text.IsNull() ? text : String(HideTokens(text)); }

void LogRpcError(const ErrorArguments& error, bool isError, LogText::Place place) {
    auto text = Log::Format(
        " in RPC\n  errorLevel: {0}\n  errorName: {1}\n  errorMessage: {2}\n  invocation: {3}\n  rpcMessage: {4}",
        error.errorLevel, error.errorName, WithoutTokens(error.errorMessage),
        error.invocation ? WithoutTokens(error.invocation->ToString()) : String(), WithoutTokens(error.rpcMessage));
    if (isError) Log::Error({"Error" + text, place});
    else Log::Warning({"Warning" + text, place});
}

}
