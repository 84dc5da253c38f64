#pragma once
#include "base/values/record.h"

namespace Vantrel {

// Stands for a text that travels with no record around it, so that every argument is a record.
MESSAGE(StringArgument, (String) text);

}
