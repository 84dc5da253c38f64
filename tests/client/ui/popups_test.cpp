#include "client/mainmenu/notices/rate_us_window.h"
#include "client/ui/lock_panel.h"
#include "client/ui/popups/guide_window.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "client/ui/popups/popup_clan_btn_window.h"
#include "client/ui/popups/popup_window.h"
#include "engine/draw/picture.h"
#include "engine/outside/recorder.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "tests/support/ui_test.h"

namespace Kestrova::Client {

using Position = PopupCommonWindow::Position;

class PopupsTest : public UiTest {
protected:
    void SetUp() override {
        Enter(R"(    Middle size=100,100: Image + Button
    Left anchor=left size=100,100: Image + Button
    Right anchor=right size=100,100: Image + Button
    Help size=80,80 at=300,-600: Image + Button + ShowPopupButton key=no sourceRect=Help position=Up tagOffset=8,0
    PopupWindow use=windows/popup_window
    PopupClanBtnWindow use=windows/popup_clan_btn_window
    LineTextInfoStack use=windows/line_text_info_stack
    GuideWindow use=windows/guide_window
    RateUsWindow use=windows/rate_us_window
)");
    }
    template <class T> T& The() { return *FindFirst<T>(); }
    static Vector2 PlaceOf(std::string_view name) { return FindByName(name)->rectangle->anchoredPosition; }
    void Explain(const char* target, Position position) {
        The<PopupWindow>().Show("Words", FindByName(target), position, nullptr);
        Pass(0.1f);
    }
};

TEST_F(PopupsTest, APopUpStandsBesideItsTargetAndPointsAtIt) {
    struct { const char* target; Position position; Vector2 way; float x, angle; } cases[] = {
        {"Middle", Position::Up, {0, 1}, 0, 0}, {"Middle", Position::Down, {0, -1}, 0, 180},
        {"Left", Position::Right, {1, 0}, -490, 270}, {"Right", Position::Left, {-1, 0}, 490, 90}};
    for (auto& [target, position, way, x, angle] : cases) {
        Explain(target, position);
        auto body = SizeOf(*FindByName("Bubble"));
        auto away = (body + Vector2{100, 100}) * 0.5f + Vector2{10, 10};
        EXPECT_NEAR(PlaceOf("Place").x, x + way.x * away.x, 0.1f);
        EXPECT_NEAR(PlaceOf("Place").y, way.y * away.y, 0.1f);
        EXPECT_EQ(FindByName("Tag")->LocalAngles().z, angle);
        EXPECT_LT(PlaceOf("Tag").x * way.x + PlaceOf("Tag").y * way.y, 0) << "the arrow is on the near side";
        Explain(target, position);
        EXPECT_FALSE(The<PopupWindow>().isShowing) << "shown there again, it closes";
        Pass(0.3f);
    }
}

TEST_F(PopupsTest, APopUpStaysOnTheScreen) {
    Explain("Right", Position::Up);
    float width = SizeOf(*FindByName("Bubble")).x, tag = SizeOf(*FindByName("Tag")).x;
    EXPECT_NEAR(PlaceOf("Place").x, 540 - width / 2 - tag - 10, 0.1f);
    EXPECT_LE(PlaceOf("Tag").x, width / 2 - tag / 2);

    Explain("Middle", Position::Up);  // elsewhere it moves
    EXPECT_TRUE(The<PopupWindow>().isShowing);
    EXPECT_EQ(PlaceOf("Place").x, 0);
    Pass(0.3f);
    game.Tap({40, 40});
    EXPECT_FALSE(The<PopupWindow>().isShowing);
}

TEST_F(PopupsTest, ATargetThatVanishesLocksNothing) {
    The<PopupWindow>().Show("Words", FindByName("Right"), Position::Up, nullptr);
    EXPECT_TRUE(The<LockAdditionalPanel>().isLock);
    Destroy(FindByName("Right"));
    Pass(0.1f);
    EXPECT_FALSE(The<LockAdditionalPanel>().isLock || The<PopupWindow>().isShowing);
}

TEST_F(PopupsTest, AnArrowsOffsetCountsFromItsRestEachTime) {
    for (int i = 0; i < 3; ++i) {
        Get<Button>("Help")->Click();
        Pass(0.1f);
        EXPECT_EQ(TextOf("PopupText"), "str_popup_no");
        EXPECT_EQ(PlaceOf("Straight").x, 8);
        The<PopupWindow>().Hide();
        Pass(0.3f);
    }
}

TEST_F(PopupsTest, AColumnOfActions) {
    using ColorType = PopupClanBtnWindow::ColorType;
    std::string done;
    PopupClanBtnWindow::Buttons buttons;
    buttons.Add("str_yes", [&] { done += "yes "; });
    buttons.Add("str_no", [&] { done += "no "; });
    auto& window = The<PopupClanBtnWindow>();
    window.OnHide.Add([&] { done += "hidden "; });

    window.Show(buttons, List<ColorType>{ColorType::red}, FindByName("Middle"), Position::Up, nullptr);
    Pass(0.4f);
    EXPECT_EQ(TextOf("One") + "/" + TextOf("Two") + "/" + TextOf("Three"), "Yes/No/");
    EXPECT_EQ(Get<Image>("One")->picture, FindPicture("button_red"));
    EXPECT_EQ(Get<Image>("Two")->picture, FindPicture("button_green"));
    Tap("One");
    Pass(0.3f);
    window.Hide();
    EXPECT_EQ(std::exchange(done, ""), "yes hidden ");

    window.Show(buttons, List<int>{1, 7}, FindByName("Middle"), Position::Up, nullptr);
    Pass(0.4f);
    EXPECT_FALSE(Get<Image>("One")->material);
    EXPECT_TRUE(Get<Image>("Two")->material) << "grey";
    Tap("Two");
    Pass(0.3f);
    EXPECT_EQ(done, "no ") << "it keeps its action";
}

TEST_F(PopupsTest, MessagesUseFreeLinesAndLeaveThem) {
    auto& stack = The<LineTextInfoStack>();
    auto shown = [] { return FindAll<LineTextInfo>().size(); };
    for (int i = 0; i < 12; ++i) stack.ShowTextInfo(std::to_string(i));
    EXPECT_EQ(shown(), 10u);
    stack.ShowTextInfo("3");
    EXPECT_EQ(shown(), 10u);
    EXPECT_EQ(FindAll<LineTextInfo>().back()->text(), "3") << "on top again";

    int ends = 0;
    FindAll<LineTextInfo>().back()->OnEndAnim.Add([&](LineTextInfo*) { ++ends; });
    Pass(3);
    EXPECT_EQ(shown(), 0u);
    stack.ShowTextInfo("3");
    Pass(3);
    EXPECT_EQ(ends, 1);

    auto place = [] { return FindAll<LineTextInfo>().back()->object->LocalPosition().x; };
    stack.ShowTextInfo("there", {1, 1, 1, 1}, FindByName("Left"));
    EXPECT_LT(place(), 0);
    Pass(3);
    stack.ShowTextInfo("here");
    EXPECT_EQ(place(), 0) << "the usual place";
}

TEST_F(PopupsTest, AGuideTurnsRoundAndRound) {
    auto& guide = The<GuideWindow>();
    guide.Show(GuideWindow::GuideType::Raid);
    auto first = TextOf("TxtTitle");
    guide.SetPreviousScreen();
    Pass(0.5f);
    EXPECT_NE(TextOf("TxtTitle"), first);
    guide.SetNextScreen();
    Pass(0.5f);
    EXPECT_EQ(TextOf("TxtTitle"), first);
    guide.SetNextScreen();
    guide.Show(GuideWindow::GuideType::Treasure);
    Pass(0.5f);
    EXPECT_EQ(TextOf("TxtTitle"), "Treasure hunt") << "it begins with its first page";
}

TEST_F(PopupsTest, StarsAppearOneAfterTheOther) {
    auto& window = The<RateUsWindow>();
    auto lit = [] {
        int count = 0;
        for (auto* star : {"One", "Two", "Three", "Four", "Five"})
            count += FindByPath(std::string("Canvas/RateUsWindow/Root/Panel/Body/Stars/") + star + "/Lit") != nullptr;
        return count;
    };
    auto tap = [&](const char* number) { CallByName(window, "ClkStar", std::vector<String>{number}); };
    std::string heard;
    for (int stars : {3, 4}) {
        Recorder::TakeNotes();
        window.Show([&] { heard += "rated "; }, [&] { heard += "closed "; });
        EXPECT_FALSE(FindByName("Confirm"));
        tap("2");
        Pass(0.04f);
        EXPECT_EQ(lit(), 1);
        Pass(0.2f);
        EXPECT_EQ(lit(), 2);
        tap("5");
        EXPECT_TRUE(FindByName("Lock"));
        Pass(0.5f);
        EXPECT_EQ(lit(), 5);
        EXPECT_FALSE(FindByName("Lock"));
        tap(stars == 3 ? "3" : "4");
        EXPECT_EQ(lit(), stars);
        CallByName(window, "ClkConfirm");
        EXPECT_EQ(std::exchange(heard, ""), "rated ");
        auto notes = Recorder::TakeNotes();
        EXPECT_EQ(std::ranges::any_of(notes, [](auto& note) { return note.find("market://") != note.npos; }), stars == 4);
    }
    window.Show(nullptr, [&] { heard += "closed "; });
    window.Hide();
    window.Hide();
    EXPECT_EQ(heard, "closed ");
}

}
