#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

class ClientRpcController;

// Asks the server for the time whenever the player comes back to the menu. The countdowns listen to the answer,
// Profile::OnSetRestoreMainMenuData.
class MainMenuRestoreController : public BaseBehaviour {
public:
    CLASS(MainMenuRestoreController, BaseBehaviour)
    NEEDS((ClientRpcController*) _clientRpcController)

    void SendRestoreMainMenu();

    void OnWake() override;

private:
    void OnPause(bool isPause);
};

}
