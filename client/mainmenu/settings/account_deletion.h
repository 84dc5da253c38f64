#pragma once
#include "engine/objects/class_table.h"
#include "framework/injection/dependent.h"

namespace Kestrova::Client {

// Has the server delete the player's account, and then lets the device forget him. The device holds the only key to the
// account, so it does so only once the server knows. If the line breaks meanwhile, the next login tells it again.
class AccountDeletion : public Object, public IDependent {
public:
    CLASS(AccountDeletion, Object)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class FreshStart*) _freshStart,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server)

    bool Begin();  // false if the server can't be told now: then nothing is deleted
    void GoOn();   // where a lost line has ended it

    void OnInjected() override;

private:
    void CheckLogout();
    void ForgetPlayer();

    int timesTold = 0;  // on as many lines
};

}
