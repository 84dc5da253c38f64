#include "client/clan/chat/clan_chat_info_message.h"
#include <cmath>
#include "base/text/hex.h"
#include "base/text/markup.h"
#include "common/strings.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

static std::string Hex(Color color) {
    auto byte = [](float part) { return (unsigned char)std::lround(part * 255); };
    return Vantrel::Hex(std::array{byte(color.r), byte(color.g), byte(color.b)});
}

void ClanChatInfoMessage::SetPlayer(const String& playerName, Color nameColor) {
    auto name = Format(Markup("<color=#{0}>{1}</color>"), Hex(nameColor), playerName);
    messageText->text = Strings::Get(textId, name);
}

}
