#pragma once
#include "base/values/record.h"

namespace Kestrova::Common::Data {

struct PiggyBankInfo : Record {
    RECORD(PiggyBankInfo)

    MEMBER_ENUM(OpenPiggyBankChestUnsuccessType, PiggyBankIsNotCharged, NotEnoughDogTags)
};

}
