#pragma once
#include "common/data/card.h"

namespace Kestrova::Common::Data {

// A step of the ladder of arenas.
struct ArenasInfoElement : Record {
    RECORD(ArenasInfoElement,
        (String) arenaKey,  // "arena_1" is the first
        (int) battlePoints,
        (List<CardInfo::CardType>) cardList,
        (int) ammoReward,
        (int) rank,
        (int) clanRequestsCooldownHours,
        (int) clanRequestsCommonCount,
        (int) clanRequestsRareCount,
        (int) clanDonateCommonCount,
        (int) clanDonateRareCount)

    // Sets what a member of this arena may ask of a clan and give to it, whatever the server said.
    void SetInitState();
};
MESSAGE(LevelRewardElementParam,
    (String) id,
    (int) level,
    (String) rewardType);  // name of a BattlePointsRewardType

}
