#include "client/common/profile/player_data.h"
#include <limits>
#include "base/values/make_tables.h"
#include "common/data/offer.h"

namespace Kestrova::Client {

RECORD_TABLES(PlayerData)

void PlayerData::SetDefaults() {
    accessToken = socialId = lastOpenedChest = lastShopEmojiPack = clanWarGroupId = "";
    completedStepBattleTutorial = -1;
    rateUsMatchCounter = 8;
    rateUsShiftCount = 10;
    isFirstRun = true;
    isTapticEnabled = true;
    markRed = {false, false, false, false, false};
    effectButtons = {false, false, false, false, false};
    analitycsData = New<AnalitycsStructData>();
    notificationSubscriberData = New<NotificationSubscriberData>();
    eventPriceList = nullptr;
    battlePointsForSession = nullptr;
    battleCountWithoutUpgrade = 3;
    countSessionsForOfferUpsaleChest = 3;
    countSessionsForOfferUpsaleAmmo = 3;
    timeShowOfferUpsaleThreeInOneChest = std::numeric_limits<int64_t>::max();  // not scheduled
}

}
