#pragma once
#include "base/values/record.h"

namespace Kestrova::Common::Data {

// The cards that a commander changes. Parameter tables name them.
struct GeneralInfo {
    MEMBER_ENUM(TargetType, All, Tactical, Deploy, DeployVehicles, DeployInfantry, Base)
};

}
