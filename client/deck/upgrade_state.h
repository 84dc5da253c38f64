#pragma once
#include "base/values/enumeration.h"

namespace Kestrova::Client {

PLAIN_ENUM(UpgradeStateCard, canNotUpgrade, canUpgrade, maxLevel, noInfoNoUpgrade)

}
