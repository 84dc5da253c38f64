#include "client/mainmenu/settings/personal_data_window.h"
#include "client/common/analytics/gdpr.h"
#include "client/common/services/service_settings.h"
#include "client/mainmenu/settings/account_deletion.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/notification_wnd.h"
#include "engine/outside/device.h"

namespace Kestrova::Client {

void PersonalDataWindow::PrivacyPolicyButtonClick() { ThisDevice::OpenUrl(ServiceSettings::Get().privacyPolicyUrl); }
void PersonalDataWindow::TermsOfUseButtonClick() { ThisDevice::OpenUrl(ServiceSettings::Get().termsUrl); }

void PersonalDataWindow::PersonalDataDelete() {
    _notificationWnd->Show("personal_data_delete", true, false);
    _notificationWnd->OnButtonLeft.Add(this, &PersonalDataWindow::OnPersonalDataDeleteAccept);
}

void PersonalDataWindow::OnPersonalDataDeleteAccept() {
    if (!_accountDeletion->Begin()) _notificationWnd->Show("personal_data_not_deleted", false, false);
}

void PersonalDataWindow::PersonalDataUpload() {
    GDPR::Allow();
    _notificationWnd->Show("personal_data_info", false, false);
    _notificationWnd->SetTextDesc("str_notification_personal_data_info_desc", _clientRpcController->userId);
}

}
