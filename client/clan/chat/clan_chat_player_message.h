#pragma once
#include "client/clan/chat/clan_chat_message.h"
#include "client/rpc/clan_user/chat_messages.h"
#include "engine/values/color.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

// What a member has written. The line is as high as its text.
class ClanChatPlayerMessage : public ClanChatMessage {
public:
    CLASS(ClanChatPlayerMessage, ClanChatMessage)
    FIELDS(
        (Link<Text>) authorText,
        (Link<Text>) memberTypeText,
        (Link<Text>) messageText,
        (Link<Text>) timeText)

    void SetMessage(const ClanChatPlayerMessageData& message, Color nameColor);
    void SetText(const String& text);
    void ShowAge(TimeSpan age) override;
};

}
