#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/mail/mail_post_controller.h"
#include "client/mainmenu/mail/mail_post_message.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/waiting_window.h"
#include "engine/outside/recorder.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

class MailTest : public MenuTest {
protected:
    MailTest() { Expect([this] { return Slots().size() == 3; }); }

    void Expect(const std::function<bool()>& isSo) { ASSERT_TRUE(game.Await(isSo)); }
    std::vector<MailPostSlot*> Slots() {  // also while a message covers them
        auto slots = mail.slotSample->object->Parent()->GetAllBelow<MailPostSlot>(true);
        std::erase_if(slots, [](auto* slot) { return !slot->object->IsActiveSelf(); });
        return slots;
    }
    MailPostSlot& SlotOf(int id) {
        for (auto* slot : Slots())
            if (slot->ClickId() == id) return *slot;
        throw std::out_of_range("no such mail");
    }
    void Open(int id) {
        SlotOf(id).OnClickSlot(id);
        Expect([this] { return letter.object->IsActive(); });
        game.Frames(2);
    }
    static std::string Shown(const List<Link<RewardData>>& rewards) {
        std::string counts;
        for (auto& reward : rewards)
            counts += reward->object->IsActive() ? reward->count->text.Text() + " " : "- ";
        return counts;
    }
    std::string Redeem(const char* code) {
        mail.promoText->SetValue(code);
        mail.OnClickSendPromo();
        EXPECT_TRUE(game.Await([&] { return mail.promoText->Value() == ""; }));
        return Message();
    }

    MailPostController& mail = *FindFirst<MailPostController>();
    MailPostMessage& letter = *mail.mailPostMessage;
};

TEST_F(MailTest, SaysHowOldEachMessageIs) {
    auto age = [&](int64_t seconds) {
        return mail.GetFormatTime((game.Get<Time>()->ServerNow().UnixSeconds() - seconds) * 1000).Text();
    };
    EXPECT_EQ(age(2 * 86400 + 5 * 3600), "2d ago");
    EXPECT_EQ(age(3600), "1h ago");
    EXPECT_EQ(age(59 * 60 + 10), "59m ago");
    EXPECT_EQ(age(-100), " ago");
}

TEST_F(MailTest, AMessageIsReadAndItsRewardTaken) {
    EXPECT_TRUE(SlotOf(2).newIconObj->IsActiveSelf());
    EXPECT_EQ(profile->GetMailState(2), MailState::opened);
    Reported();
    Open(2);
    EXPECT_FALSE(SlotOf(2).newIconObj->IsActiveSelf());
    EXPECT_EQ(profile->GetMailState(2), MailState::read);
    EXPECT_EQ(Shown(letter.rewardList), "250 15 10 2 1 - ");
    float withReward = letter.messageBody->object->rectangle->OffsetMin().y;

    int ammo = profile->profileData->ammo;
    letter.ClickGetReward();
    Expect([&] { return !letter.pnlReward->IsActive(); });
    EXPECT_EQ(profile->profileData->ammo, ammo + 250);
    EXPECT_FALSE(SlotOf(2).rewardIconObj->IsActiveSelf());

    mail.CloseMessage();
    Open(1);
    EXPECT_FALSE(letter.pnlReward->IsActive());
    EXPECT_LT(letter.messageBody->object->rectangle->OffsetMin().y, withReward);
    EXPECT_LT(letter.messageBody->object->rectangle->Size().y, letter.object->rectangle->Size().y)
        << "it lies inside the letter";

    auto laterCards = New<MailRewardCards>(CardInfo::CardRarity::None, 3, 1);  // of a rarity that is unknown here
    letter.SetParameters(New<MailDataExt>(9, New<MailDataProfile>(false, true), MailTheme::Update, "", "", 0, 0,
                                          New<MailReward>(List<Ref<MailRewardCards>>{laterCards}, 70, 0)));
    EXPECT_EQ(Shown(letter.rewardList), "70 - 3 - - - ");
}

// The answer was lost with the line.
TEST_F(MailTest, AnOpenMessageOffersNoRewardThatWasTaken) {
    Open(2);
    EXPECT_TRUE(letter.pnlReward->IsActive());
    server.Answer("profile.getMail", R"([["profile", "GetListMail", {"mailDataList": [{"id": 2}]}]])");
    mail.PreOpen();
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing) << "he only passes by";
    Expect([&] { return !letter.pnlReward->IsActive(); });
}

TEST_F(MailTest, ALinkLeadsOnlyToTheWeb) {
    Recorder::TakeNotes();
    for (auto* link : {"file:///etc/passwd", "market://details", "https://tolvane.example/news"})
        letter.HandleLinkClick(link);
    EXPECT_EQ(Recorder::TakeNotes(), Lines{"device: opens https://tolvane.example/news"});
}

TEST_F(MailTest, PromoCodesWorkOnce) {
    EXPECT_FALSE(mail.promoSendButton->IsInteractable());
    mail.promoText->SetValue("tolvane");
    EXPECT_EQ(mail.promoText->Value(), "TOLVANE");
    EXPECT_TRUE(mail.promoSendButton->IsInteractable());

    int ammo = profile->profileData->ammo;
    EXPECT_EQ(Redeem("TOLVANE"), "");
    EXPECT_EQ(profile->profileData->ammo, ammo + 300);
    EXPECT_EQ(Redeem("TOLVANE"), "mail_post_already_used");
    EXPECT_EQ(Redeem("TOLVINE"), "mail_post_not_found");
    EXPECT_EQ(profile->_rewardSourceExtra, "");
}

}
