#pragma once
#include "base/values/record.h"

namespace Vantrel {

// Names the client's handler that the server calls with its answer to a request.
MESSAGE(Callback, (String) componentId, (String) methodName);

// The same for the answers to a login.
MESSAGE(UnresolvedCallback, (String) componentId, (String) methodName);

}
