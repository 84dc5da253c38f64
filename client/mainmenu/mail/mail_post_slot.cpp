#include "client/mainmenu/mail/mail_post_slot.h"
#include "client/ui/button_click_handler.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void MailPostSlot::OnWake() {
    clickHandler->ButtonPressed.Add([this] { OnClickSlot(clickId); });
}

void MailPostSlot::SetSlotMail(const MailDataPreview& mail, String title, String time) {
    clickId = mail.id;
    titleText->text = title;
    messageText->text = mail.header;
    timeText->text = time;
    SetActiveNew(mail.mailDataProfile->isNew);
    SetActiveRewardIcon(mail.mailDataProfile->isRewardAvailable);
}

}
