#include "client/clan/chat/clan_chat_player_message.h"
#include "base/text/lower_case.h"
#include "common/strings.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// "1 d 0 h 5 min ago"; nothing for the last minute
static String TimeAgo(TimeSpan age) {
    int64_t minutes = int64_t(age.TotalSeconds()) / 60, hours = minutes / 60, days = hours / 24;
    if (minutes == 0) return "";
    std::string text;
    auto add = [&](int64_t count, const char* unit) { text += Format("{0} {1} ", count, Strings::Get(unit)); };
    if (days > 0) add(days, "str_clan_message_time_day");
    if (hours > 0) add(hours % 24, "str_clan_message_time_hour");
    add(minutes % 60, "str_clan_message_time_min");
    return text + Strings::Get("str_clan_message_time_ago");
}

void ClanChatPlayerMessage::SetMessage(const ClanChatPlayerMessageData& message, Color nameColor) {
    authorText->text = message.playerName;
    authorText->color = nameColor;
    memberTypeText->text = Strings::Get("str_clan_info_" + LowerCase(NameOf(message.memberType)));
}

void ClanChatPlayerMessage::ShowAge(TimeSpan age) { timeText->text = TimeAgo(age); }

void ClanChatPlayerMessage::SetText(const String& text) {
    messageText->text = text;
    auto room = object->rectangle->Size();
    room.y += messageText->PreferredHeight() - messageText->object->rectangle->Size().y;
    object->rectangle->SetSize(room);
}

}
