#pragma once
#include "framework/values/record.h"

namespace Kestrova::Client {

// What the battle makes copies of.
MESSAGE(ArenaPrefabsContainer);

}
