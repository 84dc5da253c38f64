#include "client/clan/chat/clan_chat_message.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

constexpr float ShowTime = 0.15f, HideTime = 0.3f;

float ClanChatMessage::Height() const { return object->rectangle->Size().y; }

void ClanChatMessage::Show(std::function<void(float)> onShowing) {
    object->SetLocalScale({});
    ScaleTo(object, 1, ShowTime);
    if (onShowing) onShowing(ShowTime);
}

void ClanChatMessage::Hide() {
    ScaleTo(object, 0, HideTime, {.onComplete = [this] { object->SetActive(false); }});
}

}
