#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// What the player agreed to, and how he gets his data, or gets rid of it.
class PersonalDataWindow : public WindowBehaviour {
public:
    CLASS(PersonalDataWindow, WindowBehaviour)
    NEEDS(
        (class AccountDeletion*) _accountDeletion,
        (class ClientRpcController*) _clientRpcController,
        (Reference<class NotificationWnd>) _notificationWnd)
    CALLS(PrivacyPolicyButtonClick, TermsOfUseButtonClick, PersonalDataDelete, PersonalDataUpload)

    void PrivacyPolicyButtonClick();
    void TermsOfUseButtonClick();
    void PersonalDataDelete();
    void PersonalDataUpload();

private:
    void OnPersonalDataDeleteAccept();
};

}
