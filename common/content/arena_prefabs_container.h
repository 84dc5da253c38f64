#pragma once
#include "common/content/data_container.h"

namespace Kestrova::Client {

// What the battle makes copies of.
struct ArenaPrefabsContainer : DataContainer { DATA(ArenaPrefabsContainer) };

}
