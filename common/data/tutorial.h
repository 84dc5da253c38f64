#pragma once
#include "base/values/record.h"

namespace Kestrova::Common::Data {

struct TutorialInfo : Record {
    RECORD(TutorialInfo)

    MEMBER_ENUM(TutorialState, ShowDontPlay, DontPlay, Played, Hide)
    MEMBER_ENUM(TutorialType, DirectControl)
};

}
