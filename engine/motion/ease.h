#pragma once
#include "base/values/enumeration.h"

namespace Engine {

PLAIN_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InOutCubic, InBack, OutBack)

// How far a motion is after this part of its time. The back ones leave the range for a while.
float Eased(Ease ease, float part);

}
