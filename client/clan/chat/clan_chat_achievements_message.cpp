#include "client/clan/chat/clan_chat_achievements_message.h"
#include "common/content/achievement_container.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void ClanChatAchievementsMessage::SetAchievement(Ref<AchievementContainerData> achievement) {
    icon->object->SetActive(bool(achievement));
    messageText->text = Strings::Get("str_clan_message_achievement");
    if (!achievement) return;
    icon->picture = achievement->icon;
    messageText->text += Format(" \n \"{0}\"", Strings::Get(achievement->nameId));
}

}
