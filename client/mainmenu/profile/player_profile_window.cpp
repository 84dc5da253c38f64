#include "client/mainmenu/profile/player_profile_window.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/profile/player_profile_content.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/top_lists.h"

namespace Kestrova::Client {

void PlayerProfileWindow::OnEnabled() {
    Hear(_profile->OnSendPlayerUserDataByUserId, &PlayerProfileWindow::OnSendPlayerUserDataByUserId);
    Hear(_profile->OnSendPlayerUserDataByUserIdUnsuccess, [this] {
        if (_userId != _profileController->profileData->serverUserId) Hide();  // his own needs no answer
    });
    Hear(_profileController->OnUpdateProfile, [this] {  // a battle that he has left may end meanwhile
        auto& own = *_profileController->profileData;
        if (_userId == own.serverUserId) pnlPlayerProfileContent->UpdateView(New<PlayerUserData>(own));
    });
}

void PlayerProfileWindow::Show() {
    _userId = _profileController->profileData->serverUserId;
    WindowBehaviour::Show();
}

void PlayerProfileWindow::ShowWnd() {
    bool isOpen = isShowing;
    WindowBehaviour::ShowWnd();
    pnlPlayerProfileContent->Show();
    auto& own = *_profileController->profileData;
    if (_userId != own.serverUserId) return;
    if (isOpen) pnlPlayerProfileContent->UpdateView(New<PlayerUserData>(own));
    else pnlPlayerProfileContent->InitView(New<PlayerUserData>(own));
}

void PlayerProfileWindow::Show(String userId) {
    _userId = userId;
    if (userId == _profileController->profileData->serverUserId) return Show();
    pnlPlayerProfileContent->Hide();
    _clientRpcController->Send("profile", "getPlayerUserDataByUserId", New<GetPlayerUserDataByUserIdArgs>(userId));
}

// Of several who were asked for, the last one counts.
void PlayerProfileWindow::OnSendPlayerUserDataByUserId(Ref<SendPlayerUserDataByUserIdArgs> args) {
    if (args->playerUserData->userId == _userId) Show(args->playerUserData->ConvertToData());
}

void PlayerProfileWindow::Show(Ref<PlayerUserData> playerUserData) {
    _userId = playerUserData->userId;
    if (_userId == _profileController->profileData->serverUserId) return Show();  // of which he knows more
    WindowBehaviour::Show();
    pnlPlayerProfileContent->InitView(playerUserData);
}

void PlayerProfileWindow::Hide() {
    WindowBehaviour::Hide();
    _userId = "";
}

Color PlayerProfileWindow::NameColor(Ref<PlayerNameMode> mode) const {
    return _profileController->IsGoldPlayerName(mode) ? colorNameGold : colorNameDefault;
}

}
