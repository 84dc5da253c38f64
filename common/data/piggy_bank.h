#pragma once
#include "base/values/record.h"

namespace Kestrova::Common::Data {

struct PiggyBankInfo : Record {
    RECORD(PiggyBankInfo)

    MEMBER_ENUM(OpenPiggyBankChestUnsuccessType, PiggyBankIsNotCharged, NotEnoughDogTags)
};

}

namespace Kestrova::Client {

MESSAGE(PiggyBankData,
    (int) dogTags,
    (Map<String, int>) percentChargeForOpeningChest);

MESSAGE(PiggyBankDataParams,
    (List<Ref<PiggyBankData>>) piggyBankListData,  // by level
    (int64_t) piggyBankCoolDown);

MESSAGE(PiggyBankList, (Ref<PiggyBankDataParams>) piggyBankParams);

// The player's piggy bank. It fills with every chest that is opened, and yields one itself when it is full.
struct PiggyBankProfile : Record {
    RECORD(PiggyBankProfile,
        (int) charging,  // percent
        (int) level,
        (int64_t) endCoolDown)  // until then a full bank can be opened

    bool IsCharged() const { return charging > 99; }
};

}
