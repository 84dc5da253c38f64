#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

MESSAGE(AdminGetPlayerDataArgs, (String) componentId);  // the argument of profile.adminGetPlayerData

}
