#include "client/mainmenu/mail/mail_post_controller.h"
#include "base/log/log.h"
#include "base/text/upper_case.h"
#include "base/values/calendar.h"
#include "base/values/or_empty.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/services/service_settings.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/mail/mail_post_message.h"
#include "client/mainmenu/main_menu_scene_controller.h"
#include "client/rpc/profile/mail.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/notification_wnd.h"
#include "common/strings.h"
#include "engine/outside/device.h"
#include "engine/ui/input_field.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void MailPostController::OnWake() {
    BuildUp();
    promoText->onChange.Add(this, &MailPostController::OnInputPromoChanged);
    OnInputPromoChanged(promoText->Value());
    GetMail();
}

void MailPostController::GetMail() {
    _server->AskQuietly("profile", "getMail", New<GetMailArgs>(New<Callback>("profile", "GetListMail")),
                        {Answer(_profile->OnGetListMail, this, &MailPostController::OnGetListMail)});
}

void MailPostController::OnGetListMail(Ref<GetListMailArgs> args) {
    Log::Debug("[OnGetListMail] list");
    _mailDataList = args->mailDataList;
    for (auto& mail : _mailDataList) mail->mailDataProfile = OrEmpty(mail->mailDataProfile);
    _mailDataList.Sort([](auto& a, auto& b) { return a->timeGetMessage < b->timeGetMessage; });
    _slotsMailList.Show(
        *slotSample, _mailDataList,
        [this](MailPostSlot& slot) { slot.OnClickSlot.Add(this, &MailPostController::OnClickMailSlot); },
        [this](MailPostSlot& slot, const MailDataPreview& mail) { SetSlot(slot, mail); });
    // What came with the open message may have been taken in the moment in which the line was lost.
    auto open = _mailDataList.Find([this](auto& mail) { return mail->id == mailPostMessage->MessageId(); });
    if (open && !open->mailDataProfile->isRewardAvailable) mailPostMessage->HideReward();
    UpdateMailMark();
}

void MailPostController::SetSlot(MailPostSlot& slot, const MailDataPreview& mail) {
    slot.SetSlotMail(mail, ThemeText(mail.theme), GetFormatTime(mail.timeGetMessage));
    if (_profileController->GetMailState(mail.id) != MailState::dontOpened) return;
    _profileController->ChangeMailState(mail.id, MailState::opened);
    _analyticsController->SendPostAction(std::to_string(mail.id), "opened");
}

String MailPostController::ThemeText(MailTheme theme) {
    switch (theme) {
        case MailTheme::Update: return Strings::Get("str_mail_post_theme_update");
        case MailTheme::Feature: return Strings::Get("str_mail_post_theme_feature");
        case MailTheme::ForFun: return Strings::Get("str_mail_post_theme_forfun");
        default: return Strings::Get("str_mail_post_theme_none");
    }
}

// In the largest unit that fits
String MailPostController::GetFormatTime(int64_t milliseconds) const {
    constexpr std::pair<int64_t, const char*> units[] = {{86400, "day"}, {3600, "total"}, {60, "min"}, {1, "sec"}};
    auto age = int64_t((_time->ServerNow() - DateTime::FromUnixMilliseconds(milliseconds)).TotalSeconds());
    String text = "";
    for (auto& [seconds, unit] : units)
        if (age >= seconds) {
            text = std::to_string(age / seconds) + Strings::Get(Format("str_buy_loot_time_{0}_format", unit));
            break;
        }
    return Strings::Get("str_mail_post_get_time_ago", text);
}

void MailPostController::OnClickMailSlot(int messageId) {
    Log::Debug("[OnClickMailSlot] messageId {0}", messageId);
    if (!_mailDataList.Find([=](auto& mail) { return mail->id == messageId; }))
        return Log::Error("[OnClickMailSlot] Error! mailData is null, messageId {0}", messageId);
    _server->Ask("profile", "getMailMessage",
                 New<GetMailMessageArgs>(messageId, New<Callback>("profile", "SendMailMessage")),
                 {Answer(_profile->OnSendMailMessage, this, &MailPostController::SendMailMessage)});
}

void MailPostController::SendMailMessage(Ref<SendMailMessageArgs> args) {
    auto message = args->mailData;
    if (!message) return;
    message->mailDataProfile = OrEmpty(message->mailDataProfile);
    if (auto mail = _mailDataList.Find([&](auto& one) { return one->id == message->id; }))
        mail->mailDataProfile->isNew = false;
    if (auto* slot = _slotsMailList.Find([&](auto& one) { return one.ClickId() == message->id; }))
        slot->SetActiveNew(false);
    OpenMessage();
    mailPostMessage->SetParameters(message);
    UpdateMailMark();
}

void MailPostController::ShowMessage(bool isOpen) {
    pnlListMessages->SetActive(!isOpen);
    mailPostMessage->object->SetActive(isOpen);
}

void MailPostController::UpdateMailMark() {
    if (_mainMenuSceneController) _mainMenuSceneController->CheckMailMarks();
}

void MailPostController::RewardIconDisable(int messageId) {
    if (auto* slot = _slotsMailList.Find([=](auto& one) { return one.ClickId() == messageId; }))
        slot->SetActiveRewardIcon(false);
}

void MailPostController::OnInputPromoChanged(String text) {
    promoSendButton->Init();
    promoSendButton->SetInteractable(!text.IsNullOrEmpty());
    promoText->SetValue(UpperCase(text.Text()));
}

void MailPostController::OnClickSendPromo() {
    bool isSent = _server->Ask(
        "profile", "getRewardFromPromoCode", New<GetRewardFromPromoCodeArgs>(promoText->Value()),
        {Answer(_profile->OnGetRewardChest, this, &MailPostController::GetRewardChest),
         Answer(_profile->OnGetRewardFromPromoCodeUnsuccess, this,
                &MailPostController::OnGetRewardFromPromoCodeUnsuccess)});
    if (isSent) _profileController->_rewardSourceExtra = "promo";
}

void MailPostController::GetRewardChest(ChestType chestType, Ref<LootFromChestData> loot, MailSourceType) {
    promoText->SetValue("");
    _openCrateWindow->Show(chestType, loot);
}

void MailPostController::OnGetRewardFromPromoCodeUnsuccess(Ref<GetRewardFromPromoCodeUnsuccessArgs> args) {
    _profileController->_rewardSourceExtra = "";  // or the next reward would count as this code's
    promoText->SetValue("");
    Log::Debug("[OnGetRewardFromPromoCodeUnsuccess] result = {0}", args->result);
    _notificationWnd->Show("mail_post_" + args->result, false, false);
}

void MailPostController::OnClickFB() { ThisDevice::OpenUrl(ServiceSettings::Get().facebookUrl); }
void MailPostController::OnClickTW() { ThisDevice::OpenUrl(ServiceSettings::Get().twitterUrl); }
void MailPostController::OnClickVK() { ThisDevice::OpenUrl(ServiceSettings::Get().vkUrl); }
void MailPostController::OnClickYT() { ThisDevice::OpenUrl(ServiceSettings::Get().youTubeUrl); }

}
