#include "client/mainmenu/clan/chat/clan_chat_achievements_message.h"
#include "common/content/achievement_container.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void ClanChatAchievementsMessage::SetAchievement(const AchievementContainerData& achievement) {
    icon->picture = achievement.icon;
    messageText->text =
        Format("{0} \n \"{1}\"", Strings::Get("str_clan_message_achievement"), Strings::Get(achievement.nameId));
}

}
