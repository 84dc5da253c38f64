#pragma once
#include "common/data/card.h"

namespace Kestrova::Common::Data {

ENUM(MailTheme, Update, Feature, ForFun)
ENUM(MailLocaleGroup, ru, en, pt)
ENUM(MailSourceType, Mail, Promocode)

MESSAGE(MailDataProfile, (bool) isNew, (bool) isRewardAvailable);
MESSAGE(MailRewardCards, (CardInfo::CardRarity) cardRarity, (int) countCards, (int) countCardsUniqueness);
MESSAGE(MailReward, (List<Ref<MailRewardCards>>) mailRewardCardsList, (int) ammo, (int) dogTags);

// A line of the mailbox, and the whole message.
MESSAGE(MailDataPreview,
    (int) id,
    (MailTheme) theme,
    (String) header,
    (int64_t) timeGetMessage,
    (int64_t) timeRemoveMessage,
    (Ref<MailDataProfile>) mailDataProfile);
MESSAGE(MailDataExt,
    (int) id,
    (Ref<MailDataProfile>) mailDataProfile,
    (MailTheme) theme,
    (String) header,
    (String) message,
    (int64_t) timeGetMessage,
    (int64_t) timeRemoveMessage,
    (Ref<MailReward>) mailReward);

}
