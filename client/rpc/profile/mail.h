/*
 * Carries the mailbox: its list of previews, single messages, the count of new ones, and rewards
 * from mail or promo codes.
 */
#pragma once
#include "common/data/mail.h"
#include "framework/rpc/callback.h"

namespace Kestrova::Client {

MESSAGE(GetMailArgs, (Ref<Callback>) getMailCallback);
MESSAGE(GetListMailArgs, (List<Ref<MailDataPreview>>) mailDataList);
MESSAGE(GetMailMessageArgs, (int) messageId, (Ref<Callback>) getMailMessageCallback);
// Brings the count of new messages along, so it needs no request of its own.
MESSAGE(SendMailMessageArgs, (Ref<MailDataExt>) mailData, (int) countNewMessages);
MESSAGE(GetMailCountNewMessagesArgs, (Ref<Callback>) getMailCountMessagesCallback);
MESSAGE(SendMailCountNewMessagesArgs, (int) countNewMessages);
MESSAGE(GetRewardFromMailArgs, (int) messageId);

MESSAGE(GetRewardFromPromoCodeArgs, (String) promoCode);
// result ends the key of the text that tells why: "mail_post_", then this.
MESSAGE(GetRewardFromPromoCodeUnsuccessArgs, (String) result);

}
