#pragma once
#include "base/values/record.h"

namespace Vantrel {

// The argument of every method that takes none.
MESSAGE(EmptyArgs);

}
