#pragma once
#include <cstdint>
#include "base/values/record.h"
#include "common/data/battle.h"
#include "common/data/card.h"

namespace Kestrova::Common::Data { struct OfferRewardElement; }

namespace Kestrova::Client {

PLAIN_ENUM(MailState, dontOpened, opened, read)
PLAIN_ENUM(SocialType, None, Facebook, GameCenter, PlayService)

// Battle counters for analytics, and for each chest slot whether its opening was reported.
struct AnalitycsStructData : Record {
    RECORD(AnalitycsStructData,
        (int) dragSquadCount,
        (int) useSquadCount,
        (List<bool>) chestSlotsFirstOpen)
    void SetDefaults() { chestSlotsFirstOpen = {true, true, true, true}; }
};

PLAIN_ENUM(SourceType, ChestFree, ChestSuper)

// What the window that offers notifications has asked so far.
struct NotificationSubscriberData : Record {
    RECORD(NotificationSubscriberData,
        (bool) shouldAsk,
        (int64_t) lastResetDate,
        (int) resetCount,
        (Map<SourceType, bool>) data)
    void SetDefaults() { shouldAsk = true; }
};

struct NewsBannerData : Record {
    RECORD(NewsBannerData, (int64_t) timeEnd, (bool) isShown)
};

// What the device knows about the player and the server does not. Kept in the storage under "data":
// a renamed field loses its value on every phone.
struct PlayerData : Record {
    RECORD(PlayerData,
        (String) accessToken,  // the device's identity towards the server
        (bool) accessTokenFacebookMigrated,
        (String) socialId,
        (List<SocialType>) activeSocialList,
        (bool) isChat,
        (List<String>) notificationDone,
        (int) completedStepBattleTutorial,  // -1 none, 0 first battle won, 1 second won, 2 all won or skipped
        (int) countOpenTutorialChest,
        (int) rateUsMatchCounter,
        (int) rateUsShiftCount,
        (bool) lastMatchIsWin,
        (bool) rateUsDone,
        (bool) privacyPolicyDone,
        (bool) isFirstRun,
        (List<bool>) markRed,  // by button of the main menu
        (List<String>) nameSeeEvents,
        (List<bool>) effectButtons,
        (int) oldRank,
        (int) levelForAnalytic,
        (float) searchMatchTime,
        (int) strick,
        (Ref<AnalitycsStructData>) analitycsData,
        (bool) isSawClanScreen,
        (List<String>) idBattlePointsRewardNeedShow,
        (String) friendRequest,
        (int) completedBattlesCount,
        (int) sessionNumber,
        (int) battleNumber,
        (int) battleWinNumber,
        (int) battleHuntNumber,
        (int) battleRaidNumber,
        (int) battleEventNumber,
        (int) battleUnionNumber,
        (Map<int, MailState>) mailStateList,
        (bool) isNewPlayerVer190,
        (List<int>) eventPriceList,
        (int) battleCountWithoutUpgrade,
        (int) maxArenaIndex,
        (int) ratesStrick,  // wins in a row, or losses as a negative number
        (List<String>) offersToShow,
        (Map<String, Ref<OfferRewardElement>>) offersRewardMap,
        (String) lastOpenedChest,
        (List<int>) battlePointsForSession,
        (Map<String, int64_t>) lastShownPlacementsDic,  // in ticks of the server's clock
        (int64_t) lastAnalyticTime,
        (String) lastShopEmojiPack,
        (List<String>) newEmojiIdList,
        (Map<String, Ref<NewsBannerData>>) newsBannerList,
        (bool) isChangeFirstAmmoSlot,
        (int) battlePointsAchievements,
        (Ref<NotificationSubscriberData>) notificationSubscriberData,
        (int) treasureBattleTryCount,
        (String) clanWarGroupId,
        (bool) clanWarIsGoOn,
        (bool) isSeeEventAlps,
        (bool) isSeeEventRates,
        (bool) isSeeEventDeathTime,
        (bool) isTapticEnabled,
        (List<String>) chatReadMessageList,
        (bool) isBattlePassWasScroll,
        (bool) isNotificationWindowIosShow,
        (bool) isNotificationsEnabled,
        (BattleType) typeLastBattle,
        (CardInfo::CardRarity) cardRarityOfferStartSession,
        (CardInfo::CardType) cardOfferUpsaleThreeInOneCards,
        (Map<String, bool>) battlePassSeasonsStartShowed,
        (int64_t) battlePassStarted,
        (int64_t) firstRunDate,
        (double) totalTimeStorage,
        (int) lastReportedMinutes,
        (int) maxBattlePointsCap,
        (Map<String, int>) offerCountByTypes,
        (Map<String, int>) adsCount,
        (bool) isFirstShowBuyCrateWindow,
        (bool) firstBuyForOfferUpsale,
        (int) countSessionsForOfferUpsaleChest,
        (int) countSessionsForOfferUpsaleAmmo,
        (int64_t) timeShowOfferUpsaleThreeInOneChest,
        (List<String>) offerShowedQueue,
        (bool) isPayer,
        (int) rankPayer,
        (int) bufferRankPayer,
        (int64_t) lastCorrectionRankDate,
        (Map<String, int64_t>) weeklyOffersLastBuy,  // by offer, in milliseconds since 1970
        (String) sentName,  // the player's first name, until the server has it
        (bool) isLeaving)   // he has his account deleted, and the server may not know yet
    void SetDefaults();
};

}
