#pragma once
#include "common/data/card.h"
#include "common/data/clan.h"
#include "common/data/player_name_mode.h"
#include "common/data/statistics.h"

namespace Kestrova::Client {

// What every line of the clan chat tells: who, and when.
struct ClanChatMessageData : Record {
    RECORD(ClanChatMessageData,
        (String) userId,
        (String) playerName,
        (int64_t) messageTime,
        (Ref<PlayerNameMode>) playerNameMode)
};

struct ClanChatPlayerMessageData : ClanChatMessageData {
    DERIVED(ClanChatPlayerMessageData, ClanChatMessageData,
        (String) messageText,
        (ClanInfo::MemberType) memberType)
    WIRE_ORDER(messageText, memberType, userId, playerName, messageTime, playerNameMode)
};

struct ClanChatAchievementMessageData : ClanChatPlayerMessageData {
    DERIVED(ClanChatAchievementMessageData, ClanChatPlayerMessageData, (UserStatisticType) achievementType)
    WIRE_ORDER(messageText, achievementType, memberType, userId, playerName, messageTime, playerNameMode)
};

// A member asks for copies of a card.
struct ClanChatCardRequestingMessageData : ClanChatMessageData {
    DERIVED(ClanChatCardRequestingMessageData, ClanChatMessageData,
        (CardInfo::CardType) cardType,
        (int) currentRequestingCount,  // given so far
        (int) maxRequestingCount,
        (int64_t) timeRequestingEnd,
        (Map<String, int>) usersListDonatedCards)  // by the giver's user id
    WIRE_ORDER(cardType, currentRequestingCount, maxRequestingCount, timeRequestingEnd, usersListDonatedCards,
        userId, playerName, messageTime, playerNameMode)
};

// Somebody joined, left or was removed.
struct ClanChatInfoMessageData : ClanChatMessageData { DERIVED(ClanChatInfoMessageData, ClanChatMessageData) };

}
