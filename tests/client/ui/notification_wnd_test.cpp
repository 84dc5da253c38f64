#include "client/deck/card_info_window.h"
#include "client/mainmenu/lock_screen_window.h"
#include "client/mainmenu/settings/settings_wnd.h"
#include "client/shop/cards/panel_shop_cards.h"
#include "client/shop/lots/panel_shop_default.h"
#include "client/shop/panel_shop_emoji.h"
#include "client/shop/shop_controller.h"
#include "client/shop/windows/buy_cards_window.h"
#include "client/ui/game_timer.h"
#include "client/ui/net_notification_wnd.h"
#include "client/ui/notification_wnd.h"
#include "engine/draw/picture.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "framework/injection/catalogue.h"
#include "tests/support/ui_test.h"

namespace Kestrova::Client::NotificationWndTest {

std::string heard;
std::string Heard() { return std::exchange(heard, ""); }

struct Shop : ShopController {
    CLASS(Shop, ShopController)
    void ScrollToTokens() override { heard += "tokens "; }
    void OnEnabled() override {}
    void OnBegin() override {}
};
struct Settings : SettingsWnd {
    CLASS(Settings, SettingsWnd)
    void Hide() override { heard += "settings hidden "; }
};
struct BuyCards : BuyCardsWindow {
    CLASS(BuyCards, BuyCardsWindow)
    void Hide() override { heard += "buying hidden "; }
};
CATALOGUE(NotificationWndTest) {
    Component<Shop>();
    Component<Settings>();
    Component<BuyCards>();
}

class NotificationWndTest : public UiTest {
protected:
    void SetUp() override {
        Heard();
        Enter("    Others: Shop + Settings + BuyCards + GameTimer\n");
    }
    void Press(const char* name) {
        Pass(0.2f);
        Tap(name);
        Pass(0.2f);
    }
    NotificationWnd& Message() { return *FindFirst<NotificationWnd>(); }
    NetNotificationWnd& Notice() { return *FindFirst<NetNotificationWnd>(); }
};

TEST_F(NotificationWndTest, AQuestionHasTwoAnswers) {
    Message().Show("leave_clan", true, false);
    EXPECT_EQ(TextOf("Title"), "Leave the clan?");
    EXPECT_EQ(TextOf("ButtonLeft") + "/" + TextOf("ButtonRight") + "/" + TextOf("ButtonCenter"), "Leave/Stay/");
    EXPECT_EQ(Get<Image>("ButtonRight")->picture, FindPicture("button_green")) << "the safe answer invites";
    Message().OnButtonLeft.Add([&] {
        heard += Message().isShowing ? "too early" : "left ";
        Message().Show("undefined_error", false, false);  // an answer may lead to the next message
    });
    Press("ButtonLeft");
    EXPECT_EQ(Heard(), "left ");
    EXPECT_EQ(TextOf("ButtonLeft") + "/" + TextOf("ButtonRight") + "/" + TextOf("ButtonCenter"), "//OK");

    Message().OnButtonCenter.Add([] { heard += "center "; });
    Pass(0.2f);
    game.Tap({40, 40});  // beside it: no answer
    EXPECT_FALSE(Message().isShowing);
    Message().Show("ads_unavailable", false, false);
    Press("ButtonCenter");
    EXPECT_EQ(Heard(), "");
}

TEST_F(NotificationWndTest, AnAnswerBelongsToItsQuestion) {
    Message().Show("leave_clan", true, false);
    Message().OnButtonLeft.Add([] { heard += "left the clan"; });
    game.Get<Profile>()->OnNotificationShow("skip_tutorial", true, false);  // the server says something in between
    EXPECT_EQ(TextOf("ButtonLeft"), "Skip");
    Press("ButtonLeft");
    EXPECT_EQ(Heard(), "");

    Message().SetEnabled(false);
    game.Get<Profile>()->OnNotificationShow("skip_tutorial", true, false);
    EXPECT_FALSE(Message().isShowing);
}

TEST_F(NotificationWndTest, AButtonMayShowAPrice) {
    auto isSeen = [](const char* name) { return FindByName(name) != nullptr; };
    Message().Show("battle_pass_next_level", false, true);
    EXPECT_TRUE(isSeen("ButtonCenterEffect"));
    Message().SetTextButton("250", true);
    Message().SetTextButtonGoldColor({1, 0, 0, 1});
    EXPECT_EQ(TextOf("ButtonCenter"), "250");
    EXPECT_TRUE(isSeen("Currency"));
    EXPECT_EQ(Get<Text>("ButtonCenterPrice")->color, (Color{1, 0, 0, 1}));
    Message().Hide();
    Message().Show("ads_unavailable", false, false);
    EXPECT_EQ(TextOf("ButtonCenter"), "OK");
    EXPECT_FALSE(isSeen("Currency") || isSeen("ButtonCenterEffect"));
}

TEST_F(NotificationWndTest, SomeMessagesLeadOn) {
    Message().Show("dogtags", false, true);
    Press("ButtonCenter");
    EXPECT_EQ(Heard(), "tokens settings hidden ");

    auto& buying = *FindFirst<BuyCardsWindow>();
    buying.isShowing = true;
    for (bool isRent : {false, true}) {
        buying.IsRentCard = isRent;
        Message().Show("end_rent_card", false, false);
        Message().Hide();
        EXPECT_EQ(Heard(), isRent ? "buying hidden " : "");
    }
    Message().Show("ads_unavailable", false, false);
    Message().Hide();
    EXPECT_EQ(Heard(), "");
}

TEST_F(NotificationWndTest, TheTrainingBattleWaitsForTheReader) {
    auto& clock = *FindFirst<GameTimer>();
    clock.StartTimer();
    Message().Show("ads_unavailable", false, false);
    EXPECT_TRUE(clock.IsRunning());
    game.Get<GlobalController>()->isMainTutorialActive = true;
    Message().Show("ads_unavailable", false, false);
    EXPECT_FALSE(clock.IsRunning());
    Message().Hide();
    EXPECT_TRUE(clock.IsRunning());
}

TEST_F(NotificationWndTest, TheNetworkNoticeComesAtOnce) {
    Message().Show("ads_unavailable", false, false);
    Notice().Show("no_internet", true);
    Tween::PauseAll();  // as whoever finds the line broken does
    game.Frames(1);
    EXPECT_EQ(Notice().Get<GroupFader>()->opacity, 1);
    Pass(0.3f);
    game.Tap({40, 40});
    EXPECT_TRUE(Notice().isShowing) << "only its button closes it";

    Notice().SetListener([&] {
        heard += "again ";
        Notice().Show("error_host_unreachable", true);
        Notice().SetListener([] { heard += "and again "; });
    });
    Press("ButtonOk");
    EXPECT_TRUE(Notice().isShowing);
    Press("ButtonOk");
    EXPECT_EQ(Heard(), "again and again ");
    EXPECT_FALSE(Notice().isShowing);

    game.Content("scenes/init", "Start");
    Notice().Show("error_another_device", true);
    Press("ButtonOk");
    EXPECT_EQ(Scenes::ActiveName(), "init");
    EXPECT_EQ(game.Get<GlobalController>()->sceneLoadName, "init");
}

}
