#pragma once
#include "client/mainmenu/player_user_data.h"
#include "client/rpc/clan_user/chat_messages.h"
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

}
