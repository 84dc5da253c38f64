#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// A player offers a friend a battle; the friend sees the request and takes or declines it.
MESSAGE(OfferFriendlyBattleArgs, (String) userIdFriend, (String) friendName);
MESSAGE(OfferFriendlyBattleSuccessArgs, (String) friendUserId);
MESSAGE(ShowRequestFriendlyBattleArgs, (String) userIdOfferedFriendlyBattle, (String) friendName);
MESSAGE(EndOfferFriendlyBattleAnswerArgs, (bool) isMatchStarted);  // isMatchStarted: the offer was withdrawn too late
MESSAGE(JoinFriendBattleArgs, (String) gamecontrollerId, (String) friendUserId);

}
