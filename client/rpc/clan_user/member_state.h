#pragma once
#include "common/data/card.h"
#include "common/data/chest.h"

namespace Kestrova::Client {

// Cards that the clan gave the player while he was away.
struct CardsReceivedData : Record {
    RECORD(CardsReceivedData,
        (CardInfo::CardType) cardType,
        (int) countReceived,
        (Map<String, int>) listUsers)  // by the giver's name

    void AddUsersAndCountDonate(String userName, int countDonate);
};

// A chest won in the clan war; none for the chest type None.
MESSAGE(ClanChestReceivedData,
    (ChestType) chestType,
    (int) levelChest);

// The player in the clan war.
MESSAGE(ClanWarUserDynamicData,
    (List<CardInfo::CardType>) allCards,  // may be used in clan battles
    (List<CardInfo::CardType>) cardsInHand,
    (int64_t) timeResetBattle,  // the next battle comes back
    (int) countBattles,         // left
    (int) influencePoints,
    (Ref<ClanChestReceivedData>) clanChestReceivedData,
    (String) clanWarGroupIdReward);

// What the player did for the clan's buildings today, and when each of these counts starts again.
MESSAGE(ClanBuildUserDynamicData,
    (int) donatePerDayCount,
    (int64_t) donatePerDayTime,
    (int) forceTimePerDayCount,
    (int64_t) forceTimePerDayTime,
    (int) forceTimeAdsPerDayCount,
    (int64_t) forceTimeAdsPerDayTime,
    (List<int64_t>) rewardBuildDailyTime);  // for each building, when its reward is due

// The player's own counts in his clan.
MESSAGE(UserInClanDynamicData,
    (int) currentCountDonationsCards,
    (int64_t) timeResetCurrentDonationsCard,
    (int64_t) timeRequestCardForClan,  // he may ask for cards again
    (Ref<CardsReceivedData>) cardsReceivedData,
    (Ref<ClanChestReceivedData>) clanChestReceivedData,
    (Ref<ClanWarUserDynamicData>) clanWarUserDynamicData,
    (Ref<ClanBuildUserDynamicData>) clanBuildUserDynamicData);

}
