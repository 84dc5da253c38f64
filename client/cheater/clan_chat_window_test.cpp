#include "client/cheater/clan_chat_window_test.h"
#include "base/text/number.h"
#include "client/clan/chat/clan_chat_window.h"
#include "client/clan/chat/clan_choose_request_card.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/extensions/random_order.h"
#include "engine/scenes/find.h"
#include "engine/time/routines.h"
#include "engine/ui/input_field.h"

namespace Kestrova::Client {

void ClanChatWindowTest::SetDuration() {
    if (auto seconds = ToNumber<float>(inputField->Value().Text())) durationInSeconds = *seconds;
}

void ClanChatWindowTest::StartChat() {
    if (Routines::IsRunning(chatRoutine)) return StopChat();
    if (!clanChatWindow) clanChatWindow = FindFirst<ClanChatWindow>();
    chatRoutine = Start(ShowMessageRoutine());
}

void ClanChatWindowTest::StopChat() { Stop(std::exchange(chatRoutine, 0)); }

Routine ClanChatWindowTest::ShowMessageRoutine() {
    while (true) {
        co_await Seconds(durationInSeconds);
        if (!clanChatWindow) co_return;
        auto number = [] { return Random::Range(0, 20); };
        if (isWindowShown) {
            co_await Seconds(0.5f);
            SendMessageRequestCardsEnd();
        } else if (Random::Range(0, 3) == 0) {
            clanChatWindow->OnRequestCardsClickTest();
            isWindowShown = true;
        } else {
            clanChatWindow->OnWriteClickEnd(Format("{0} ; {1} ; {2}", number(), number(), number()));
        }
    }
}

void ClanChatWindowTest::SendMessageRequestCardsEnd() {
    isWindowShown = false;
    auto& cards = _profileController->profileData->cards;
    if (cards.IsEmpty()) return _clanChooseRequestCardWindow->Hide();
    _clanChooseRequestCardWindow->ClickOnCard(RandomOf(cards).key);
}

}
