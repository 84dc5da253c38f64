#pragma once
#include "client/rpc/clan_user/chat_messages.h"
#include "client/rpc/profile/player_user_data.h"
#include "common/data/clan.h"

namespace Engine { struct Picture; }

namespace Kestrova::Client {

// A clan as the client knows it. The members may not have been asked for yet.
struct ClanAndClanMemberData : Shared {
    Ref<ClanData> clanData;
    List<Ref<PlayerUserData>> membersData = nullptr;
};

// The chat of the player's clan: the order of its lines, and each line in the map of its kind.
MESSAGE(ClanChatData,
    (List<String>) messagesId,
    (Map<String, Ref<ClanChatPlayerMessageData>>) playerMessages,
    (Map<String, Ref<ClanChatAchievementMessageData>>) achievementsMessages,
    (Map<String, Ref<ClanChatCardRequestingMessageData>>) cardRequestingMessages,
    (Map<String, Ref<ClanChatInfoMessageData>>) infoMessages);

// When the clan war ends and the next one starts.
MESSAGE(ClanWarBattleData, (int64_t) timeEndClanWar, (int64_t) timeStartClanWar, (bool) inClanWarGroup);

// What a row of the list of clans shows.
struct ClanListItemData : Shared {
    String name;
    int currentMembers = 0;
    int maxMembers = 0;
    int totalScore = 0;
    ClanInfo::BadgeType badge = ClanInfo::BadgeType::None;
};

// What a row of the list of members shows.
struct MemberInfo : Shared {
    String playerName;
    ClanInfo::MemberType memberType = ClanInfo::MemberType::None;
    int playerScore = 0;
    int level = 0;
};
struct MemberListItemData : MemberInfo {
    int index = 0;
};

// What a row of the list of friends shows.
struct FriendListItemData : Shared {
    String playerName;
    const Picture* playerAvatar = nullptr;
    String playerArena;
    int playerScore = 0;
    String clanName;
    ClanInfo::BadgeType clanBadge = ClanInfo::BadgeType::None;
};

// What holds for the members of every clan.
struct UserInClanStaticData : Shared {
    int maxCountDonationsCards = 0;
    int priceCreateClan = 0;
};

}
