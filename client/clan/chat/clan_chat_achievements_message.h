#pragma once
#include "client/clan/chat/clan_chat_player_message.h"

namespace Engine { class Image; }

namespace Kestrova::Client {

struct AchievementContainerData;

// What a member has achieved
class ClanChatAchievementsMessage : public ClanChatPlayerMessage {
public:
    CLASS(ClanChatAchievementsMessage, ClanChatPlayerMessage)
    FIELDS((Link<Image>) icon)

    void SetAchievement(Ref<AchievementContainerData> achievement);  // none: this client doesn't know it
};

}
