#include "client/rpc/profile/mail.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

static MailDataExt& MailOf(Player& player, int id) {
    auto mail = player.mails.Find([&](auto& one) { return one->id == id; });
    if (!mail) throw Refusal(Format("he has no mail {0}", id));
    return *mail;
}

// As he can read it, if it has been translated.
static Ref<MailDataExt> Translated(const Player& player, const MailDataExt& mail) {
    static const Json all = ReadData("translated_mails.json");
    auto texts = all.value(player.locale.Text(), Json::object()).value(std::to_string(mail.id), Json::object());
    auto copy = New<MailDataExt>(mail);
    copy->header = texts.value("header", mail.header.Text());
    copy->message = texts.value("message", mail.message.Text());
    return copy;
}

static int CountNew(const Player& player) {
    int count = 0;
    for (auto& mail : player.mails) count += mail->mailDataProfile->isNew;
    return count;
}

static void Give(Player& player, const MailReward& reward, MailSourceType source) {
    Map<String, int> cards;
    for (auto& some : reward.mailRewardCardsList) cards.Add(NameOf(some->cardRarity), some->countCards);
    player.TellReward(ChestType::None, {player.Grant(cards, reward.ammo, reward.dogTags), 0}, source);
}

REQUESTS(Mail) {
    On("profile.getMailCountNewMessages", [](Player& player) {
        player.Tell(New<SendMailCountNewMessagesArgs>(CountNew(player)));
    });
    On("profile.getMail", [](Player& player) {
        List<Ref<MailDataPreview>> list;
        for (auto& mail : player.mails)
            list.Add(New<MailDataPreview>(mail->id, mail->theme, Translated(player, *mail)->header,
                                          mail->timeGetMessage, mail->timeRemoveMessage, mail->mailDataProfile));
        player.Tell(New<GetListMailArgs>(list));
    });
    On("profile.getMailMessage", [](Player& player, GetMailMessageArgs& wish) {
        auto& mail = MailOf(player, wish.messageId);
        mail.mailDataProfile->isNew = false;
        player.Tell(New<SendMailMessageArgs>(Translated(player, mail), CountNew(player)));
    });
    On("profile.getRewardFromMail", [](Player& player, GetRewardFromMailArgs& wish) {
        auto& mail = MailOf(player, wish.messageId);
        if (!mail.mailDataProfile->isRewardAvailable) throw Refusal("he has had the reward of this mail");
        mail.mailDataProfile->isRewardAvailable = false;
        Give(player, *mail.mailReward, MailSourceType::Mail);
    });

    // A code works once for each player.
    On("profile.getRewardFromPromoCode", [](Player& player, GetRewardFromPromoCodeArgs& wish) {
        auto rewards = ReadData("promo_codes.json");
        auto reward = rewards.find(wish.promoCode.Text());
        if (reward == rewards.end()) throw Refusal("there is no such promo code");
        if (!player.usedPromoCodes.AddIfMissed(wish.promoCode))
            return player.Tell(New<GetRewardFromPromoCodeUnsuccessArgs>("already_used"));
        Give(player, *ReadRecord<MailReward>(*reward), MailSourceType::Promocode);
    });
}

}
