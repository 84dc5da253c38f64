#pragma once
#include "client/clan/chat/clan_chat_message.h"
#include "engine/values/color.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

// Who has joined, left or was removed
class ClanChatInfoMessage : public ClanChatMessage {
public:
    CLASS(ClanChatInfoMessage, ClanChatMessage)
    FIELDS((Link<Text>) messageText, (String) textId)  // of the text, which takes the player's name

    void SetPlayer(const String& playerName, Color nameColor);
};

}
