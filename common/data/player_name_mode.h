#pragma once
#include "base/values/record.h"

namespace Kestrova::Common::Data {

struct PlayerNameMode : Record {
    RECORD(PlayerNameMode,
        (int64_t) goldModeEndTime)  // until then the name is golden; 0 for never
};

}
