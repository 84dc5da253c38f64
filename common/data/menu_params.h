#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

MESSAGE(MenuParamsData,
    (int64_t) timerUpdateShopCards,
    (int64_t) timerSwapShopCards,
    (int64_t) timerUpdateShopRentCards,
    (int64_t) timerAddRentedCard,
    (int) topMaxUsers,
    (int) topMaxClans,
    (int64_t) timeDelayUpdateTopList,
    (int64_t) timeDelayUpdateBotList,
    (int64_t) timerBoostMedals,
    (int) boostAddMedals,
    (int64_t) timeDelayToRemoveMessagesAndPromo,
    (int) maxCountSendMailMessages,
    (int) timeDelayStartMatch,
    (int) dogTagsRewardForInvitingFriend,
    (int) indexArenaUSAFromChest,
    (int) percentUSAFromChest,
    (int) slotTimeSpeedUpCount,         // chests that ads may speed up before a pause
    (int64_t) slotTimeSpeedUpCooldown,  // that pause, in seconds
    (int) battlePassPlayerLevelActive);  // counted from 1

MESSAGE(MenuParamsList, (Ref<MenuParamsData>) menuParamsData);

}
