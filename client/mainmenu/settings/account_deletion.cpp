#include "client/mainmenu/settings/account_deletion.h"
#include "client/common/analytics/gdpr.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/settings/fresh_start.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/server_requests.h"

namespace Kestrova::Client {

void AccountDeletion::OnInjected() { _clientRpcController->OnRpcError.Add(this, &AccountDeletion::CheckLogout); }

bool AccountDeletion::Begin() {
    if (!_server->Deliver("profile", "deleteUser", New<EmptyArgs>(), this, &AccountDeletion::ForgetPlayer)) return false;
    _profileController->playerData->isLeaving = true;
    _profileController->SaveProfile();
    return true;
}

void AccountDeletion::GoOn() {
    if (_profileController->playerData->isLeaving) Begin();
}

// The session may end with the account.
void AccountDeletion::CheckLogout() {
    if (_profileController->playerData->isLeaving && _clientRpcController->logoutReason == "UserRemoved") ForgetPlayer();
}

void AccountDeletion::ForgetPlayer() {
    GDPR::Deny();
    _freshStart->Begin();
}

}
