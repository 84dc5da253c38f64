#include "client/clan/chat/clan_chat_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/chat.h"
#include "client/rpc/server_requests.h"
#include "common/bad_words.h"
#include "engine/input/on_screen_keyboard.h"

namespace Kestrova::Client {

void ClanChatWindow::OnWriteClick() { _keyboard = OnScreenKeyboard::Open(); }

// He has left the clan that he was writing to.
void ClanChatWindow::OnHidden() {
    if (auto keyboard = std::exchange(_keyboard, nullptr)) keyboard->Close();
    _unsent = {};
    _lost = {};
}

void ClanChatWindow::OnFrame() {
    if (!_keyboard && !_lost.IsEmpty()) {
        _keyboard = OnScreenKeyboard::Open(_lost.First());
        _lost.RemoveAt(0);
    }
    if (!_keyboard || !_keyboard->IsDone()) return;
    auto keyboard = std::exchange(_keyboard, nullptr);
    if (!keyboard->IsCancelled()) OnWriteClickEnd(keyboard->Text());
}

// It is shown only when the server tells the whole clan of it. If the line breaks before it has arrived, the keyboard
// opens again with it.
void ClanChatWindow::OnWriteClickEnd(String keyboardText) {
    if (keyboardText.IsNullOrEmpty()) return;
    auto& player = *_profileController->profileData;
    _unsent.Add(keyboardText);
    auto message = New<WriteMessageToClanArgs>(BadWords::Masked(keyboardText), player.playerNameMode);
    auto forget = [=, this] { _unsent.Remove(keyboardText); };
    if (_server->Deliver("clanUser", "writeMessageToClan", message, this, forget, false))
        _analyticsController->SendClanAction(player.clan->clanData->name, "message");
}

}
