#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/offers/piggybank/buy_piggy_bank_window.h"
#include "client/offers/piggybank/offer_piggy_bank.h"
#include "client/offers/piggybank/piggy_bank_popup.h"
#include "client/offers/piggybank/piggy_bank_ready_window.h"
#include "client/ui/menu_timers.h"
#include "client/ui/waiting_window.h"
#include "common/data/battle_points.h"
#include "engine/scenes/find.h"
#include "engine/ui/text.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client::PiggyBankTest {

// The main menu with a piggy bank and a chest to open.
class PiggyBankTest : public LoggedIn {
protected:
    PiggyBankTest() {
        profile->profileData->battlePointsRewardProfile->battlePointsRewardStateMap.Set(
            "piggy_bank", New<BattlePointsRewardProfileElement>(true, 0));
        profile->SetPiggyCharging(40);
        Scenes::Load("main_menu");
        game.Frames(30);  // until the menu can be touched
    }
    void Fill(int percent, int64_t secondsToOpen) {
        int64_t end = (game.Get<Time>()->ServerNow().UnixSeconds() + secondsToOpen) * 1000;
        profile->AddPiggyCharging(percent, end, ChestType::Free);
    }
    void CloseChest(int screen) {
        FindFirst<HorizontalScrollSnap>()->FixPosScreen(screen);
        FindFirst<OpenCrateWindow>()->HideOpenCrateWindow();
    }
    // What the two labels say, "" for a hidden one
    static std::string Shown() {
        std::string shown;
        for (auto* name : {"OfferPiggyBank", "PiggyBankPopup"})
            for (auto* label : FindByName(name)->GetAllBelow<Text>())
                if (label->object->name == "PercentSafe") shown += label->text.Text() + " ";
        return shown;
    }
    static float PanelX() { return FindByName("MovePanel")->LocalPosition().x; }
    static bool IsReadyShown() { return FindFirst<PiggyBankReadyWindow>()->isShowing; }
    void Pass(float seconds) { game.Pass(seconds); }
};

TEST_F(PiggyBankTest, TheButtonShowsHowFullItIs) {
    EXPECT_EQ(Shown(), "40% 40% ");
    Fill(20, 0);
    EXPECT_EQ(Shown(), "60% 40% ");
    Fill(60, 3600);  // full
    EXPECT_EQ(Shown(), "40% ");

    auto& timer = *FindByName("OwnTimer")->Get<ChestTimer>();
    profile->SetPiggyCharging(5);  // it was opened in time
    timer.OnTimerEnd();
    EXPECT_EQ(Shown(), "5% 40% ");
    auto isEmpty = [] { return Shown() == "0% 40% "; };
    Fill(95, 3600);
    timer.OnTimerEnd();
    EXPECT_TRUE(isEmpty());
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing);  // he has pressed nothing
    Fill(2, 3600);  // by a chest that the server had opened before it heard of that
    EXPECT_TRUE(game.Await(isEmpty));
    Fill(100, -1);  // too late already
    EXPECT_TRUE(game.Await(isEmpty));

    profile->profileData->battlePointsRewardProfile->battlePointsRewardStateMap.Clear();
    FindFirst<OfferPiggyBank>()->UpdateProgress();
    EXPECT_EQ(Shown(), "40% ");
}

TEST_F(PiggyBankTest, AfterAChestAPanelShowsTheChange) {
    CloseChest(0);
    Pass(1);
    EXPECT_GT(PanelX(), 150) << "nothing has changed";

    Fill(60, 3600);
    CloseChest(0);
    Pass(0.5f);
    EXPECT_EQ(Shown(), "40% ");
    Pass(0.27f);
    EXPECT_NEAR(PanelX(), 8, 0.1f);
    EXPECT_GT(Shown(), "65% ");
    Pass(0.3f);
    EXPECT_EQ(Shown(), "100% ");
    EXPECT_FALSE(IsReadyShown());
    Pass(1.5f);
    EXPECT_NEAR(PanelX(), 170, 0.1f);
    EXPECT_TRUE(IsReadyShown());
}

TEST_F(PiggyBankTest, BesideTheBankItselfNoPanelIsNeeded) {
    Fill(60, 3600);
    CloseChest(2);
    EXPECT_TRUE(IsReadyShown());
    Pass(1);
    EXPECT_GT(PanelX(), 150);
}

}
