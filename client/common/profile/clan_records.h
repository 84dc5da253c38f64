#pragma once
#include "client/rpc/clan_user/chat_messages.h"
#include "client/rpc/profile/player_user_data.h"
#include "common/data/clan.h"

namespace Kestrova::Client {

// A clan as the client knows it. The members may not have been asked for yet.
struct ClanAndClanMemberData : Shared {
    Ref<ClanData> clanData;
    List<Ref<PlayerUserData>> membersData = nullptr;
};

// The chat of the player's clan: the order of its lines, and each line in the map of its kind.
struct ClanChatData : Shared {
    List<String> messagesId;
    Map<String, Ref<ClanChatPlayerMessageData>> playerMessages;
    Map<String, Ref<ClanChatAchievementMessageData>> achievementsMessages;
    Map<String, Ref<ClanChatCardRequestingMessageData>> cardRequestingMessages;
    Map<String, Ref<ClanChatInfoMessageData>> infoMessages;
};

// When the clan war ends and the next one starts.
struct ClanWarBattleData : Shared {
    int64_t timeEndClanWar;
    int64_t timeStartClanWar;
    bool inClanWarGroup;

    ClanWarBattleData(int64_t timeEndClanWar, int64_t timeStartClanWar, bool inClanWarGroup)
        : timeEndClanWar(timeEndClanWar), timeStartClanWar(timeStartClanWar), inClanWarGroup(inClanWarGroup) {}
};

// What a row of the list of clans shows.
struct ClanListItemData : Shared {
    String name;
    int currentMembers = 0;
    int maxMembers = 0;
    int totalScore = 0;
    ClanInfo::BadgeType badge = ClanInfo::BadgeType::None;
};

// What a row of the list of members shows.
struct MemberListItemData : Shared {
    String playerName;
    ClanInfo::MemberType memberType = ClanInfo::MemberType::None;
    int playerScore = 0;
    int level = 0;
    int index = 0;
};

}
