#include "client/mainmenu/settings/account_deletion.h"
#include "client/common/analytics/gdpr.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/settings/fresh_start.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/server_requests.h"

namespace Kestrova::Client {

constexpr int MostTimes = 3;

void AccountDeletion::OnInjected() { _clientRpcController->OnRpcError.Add(this, &AccountDeletion::CheckLogout); }

bool AccountDeletion::Begin() {
    if (!_server->Deliver("profile", "deleteUser", New<EmptyArgs>(), this, &AccountDeletion::ForgetPlayer)) return false;
    ++timesTold;
    _profileController->playerData->isLeaving = true;
    _profileController->SaveProfile();
    return true;
}

// Some servers end the line with the account, and the next login makes a new one: it would never end. A bad line hardly
// breaks so often right behind a login.
void AccountDeletion::GoOn() {
    if (!_profileController->playerData->isLeaving) return;
    if (timesTold < MostTimes) Begin();
    else ForgetPlayer();
}

// The session may end with the account.
void AccountDeletion::CheckLogout() {
    if (_profileController->playerData->isLeaving && _clientRpcController->logoutReason == "UserRemoved") ForgetPlayer();
}

void AccountDeletion::ForgetPlayer() {
    timesTold = 0;
    GDPR::Deny();
    _freshStart->Begin();
}

}
