#include "client/mainmenu/mail/mail_post_message.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/localisation/strings_initializer.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/mail/mail_post_controller.h"
#include "client/rpc/profile/mail.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "common/content/references_containers.h"
#include "engine/outside/device.h"
#include "engine/outside/local_rules.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void MailPostMessage::SetParameters(Ref<MailDataExt> mailData) {
    _messageId = mailData->id;
    txtTheme->text = MailPostController::ThemeText(mailData->theme);
    txtHeader->text = mailData->header;
    txtTimeGet->text = DateText(mailData->timeGetMessage);
    txtTimeRemove->text = DateText(mailData->timeRemoveMessage);
    txtMessage->text = Markup(mailData->message.Text());
    messageBody->StopInertia();
    messageBody->SetPosition({0, 1});
    ShowReward(mailData->mailDataProfile->isRewardAvailable ? mailData->mailReward : nullptr);
    if (_profileController->GetMailState(_messageId) != MailState::opened) return;
    _profileController->ChangeMailState(_messageId, MailState::read);
    _analyticsController->SendPostAction(std::to_string(_messageId), "read");
}

String MailPostMessage::DateText(int64_t milliseconds) const {
    return LocalRules::Date(_stringsInitializer->CurrentLocaleKey(), DateTime::FromUnixMilliseconds(milliseconds),
                            "MMM dd, yyyy");
}

void MailPostMessage::ShowReward(Ref<MailReward> reward) {
    pnlReward->SetActive(bool(reward));
    auto& room = *messageBody->object->rectangle;
    auto low = room.OffsetMin(), high = room.OffsetMax();
    room.Stretch(low.x, reward ? bottomWithReward : bottomAlone, -high.x, -high.y);
    if (!reward) return;

    for (auto& slot : rewardList) slot->object->SetActive(false);
    auto show = [&](int place, int count) {
        rewardList[place]->object->SetActive(count > 0);
        rewardList[place]->count->text = std::to_string(count);
    };
    show(0, reward->ammo);
    show(1, reward->dogTags);
    int place = 2;
    for (auto& cards : reward->mailRewardCardsList) {
        if (cards->countCards <= 0 || place == rewardList.Count()) continue;
        auto look = _referencesContainers->cardRarityContainer->Item(cards->cardRarity);
        rewardList[place]->icon->color = look ? look->color : Color(1, 1, 1);  // of a rarity that only a later version knows
        show(place++, cards->countCards);
    }
}

void MailPostMessage::ClickGetReward() {
    Log::Debug("ClickGetReward");
    _server->Ask("profile", "getRewardFromMail", New<GetRewardFromMailArgs>(_messageId),
                 {Answer(_profile->OnGetRewardChest, this, &MailPostMessage::GetRewardChest),
                  Answer(_profile->OnGetRewardFromMailUnsuccess)});
}

void MailPostMessage::GetRewardChest(ChestType chestType, Ref<LootFromChestData> loot, MailSourceType) {
    _openCrateWindow->Show(chestType, loot);
    HideReward();
    _mailPostWindow->RewardIconDisable(_messageId);
}

void MailPostMessage::OnPointerClick(PointerEvent* event) {
    if (!event) return;
    String link = txtMessage->LinkAt(event->position);
    if (!link.IsNullOrEmpty()) HandleLinkClick(link);
}

// The text comes from outside, so it may only lead to the web.
void MailPostMessage::HandleLinkClick(String linkId) {
    Log::Debug("[HandleLinkClick] {0}", linkId);
    auto& link = linkId.Text();
    if (link.starts_with("https://") || link.starts_with("http://")) ThisDevice::OpenUrl(linkId);
}

}
