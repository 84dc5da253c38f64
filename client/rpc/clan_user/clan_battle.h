#pragma once
#include "client/rpc/clan_user/user_clan_war_data.h"
#include "common/data/battle.h"
#include "common/data/card.h"
#include "common/data/chest.h"

namespace Kestrova::Client {

MESSAGE(SetClanWarDataToBattleSuccessArgs,
    (int64_t) timeEndClanWar,
    (int64_t) timeStartClanWar,
    (List<CardInfo::CardType>) cards,  // may be used in clan battles
    (List<CardInfo::CardType>) cardsInHand,
    (int) countBattles,  // that the player has left
    (Map<String, Ref<UserClanWarData>>) clanWarUsersData,  // by user id
    (String) clanWarGroupId);

MESSAGE(SetClanWarDataToBattleUnsuccessArgs,
    (bool) inClan,
    (bool) inClanWarGroup,
    (int64_t) timeEndClanWar,
    (int64_t) timeStartClanWar);

// The two single cards are None unless just one card was exchanged.
MESSAGE(SetNewCardsInHandClanBattleArgs,
    (List<CardInfo::CardType>) cardsInHand,
    (CardInfo::CardType) newCardInHand,
    (CardInfo::CardType) oldCardInHand);

MESSAGE(EndClanBattleArgs,
    (GameResults) result,
    (int64_t) timeResetBattle,  // the next battle comes back
    (int) countBattles,
    (int) influencePoints,  // won in this battle
    (int) cardShards);

MESSAGE(ResetClanBattleTimerArgs,
    (int64_t) timeResetBattle,
    (int) countBattles);

MESSAGE(UpdateClanBattleDataArgs,
    (String) userId,
    (int) countBattles,
    (int) influencePoints);

MESSAGE(ReceiveClanWarEndRewardToBattleArgs,
    (ChestType) chestType,
    (int) chestLevel,
    (int64_t) timeEndClanWar,
    (int64_t) timeStartClanWar,
    (bool) clanWarIsGoOn,
    (String) clanWarGroupIdReward);

}
