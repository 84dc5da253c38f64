#include "client/ui/button_click_handler.h"
#include "client/ui/lock_panel.h"
#include "engine/motion/moves.h"
#include "tests/support/ui_test.h"

namespace Kestrova::Client {

class ButtonClickHandlerTest : public UiTest {
protected:
    // A button with these settings, whose file lists that it shows the window.
    ButtonClickHandler& Make(const std::string& settings = "") {
        Enter("    Window use=widgets/window\n"
              "    Go use=widgets/button_green: Button clicks=Window.Show + ButtonClickHandler " + settings + "\n");
        auto& button = *Get<ButtonClickHandler>("Go");
        button.ButtonPressed.Add([this] { ++pressed; });
        return button;
    }
    int PressedAfter(float seconds) {
        Pass(seconds);
        return std::exchange(pressed, 0);
    }
    bool IsLocked() { return FindFirst<LockAdditionalPanel>()->isLock; }

    int pressed = 0;
};

TEST_F(ButtonClickHandlerTest, YieldsAndThenTells) {
    auto& button = Make();
    Tap("Go");
    EXPECT_TRUE(IsLocked());
    EXPECT_EQ(PressedAfter(0.06f), 0);
    button.Click();  // a second one begins anew; the locked screen lets no finger do so
    EXPECT_EQ(PressedAfter(0.08f), 0);
    EXPECT_NEAR(button.object->LocalScale().x, 0.91f, 0.02f);
    EXPECT_EQ(PressedAfter(0.04f), 1);
    EXPECT_TRUE(FindByName("Window")->Find("Root")->IsActive()) << "what the file lists is called, too";
    EXPECT_TRUE(IsLocked());
    EXPECT_EQ(PressedAfter(0.12f), 0);
    EXPECT_FALSE(IsLocked());
    EXPECT_EQ(button.object->LocalScale().x, 1);
}

TEST_F(ButtonClickHandlerTest, TellsAtTheChosenMoment) {
    struct { const char* settings; int first, middle, last; } cases[] = {
        {"eventTime=AnimationStart", 1, 0, 0},
        {"", 0, 1, 0},
        {"eventTime=AnimationEnd", 0, 0, 1},
        {"withScale=no", 1, 0, 0},
    };
    for (auto& test : cases) {
        auto& button = Make(test.settings);
        button.Click();
        EXPECT_EQ(PressedAfter(0), test.first) << test.settings;
        EXPECT_EQ(PressedAfter(0.12f), test.middle) << test.settings;
        EXPECT_EQ(PressedAfter(0.12f), test.last) << test.settings;
    }
}

TEST_F(ButtonClickHandlerTest, MayLeaveOutWhatOthersAddToThePlainButton) {
    auto& button = Make("withListeners=no");
    int plain = 0;
    button.originalButton->onClick.Add([&] { ++plain; });
    button.Click();
    EXPECT_EQ(PressedAfter(0.2f), 1);
    EXPECT_EQ(plain, 0);
}

TEST_F(ButtonClickHandlerTest, KeepsItsColourIfTheFileSaysSo) {
    EXPECT_TRUE(Make().originalButton->tints);
    EXPECT_FALSE(Make("+ Button tints=no").originalButton->tints);
    EXPECT_FALSE(Make("withColor=no").originalButton->tints);
}

// The press goes on while the game stands still, and the screen opens again when the button is gone.
TEST_F(ButtonClickHandlerTest, NeverLeavesTheScreenLocked) {
    Make().Click();
    Tween::PauseAll();
    Clock::SetScale(0);
    EXPECT_EQ(PressedAfter(0.3f), 1);
    EXPECT_FALSE(IsLocked());
    Clock::SetScale(1);

    auto& button = Make();
    button.ButtonPressed.Add([&] { Destroy(button.object); });
    button.Click();
    Pass(0.2f);
    EXPECT_FALSE(IsLocked());
}

TEST_F(ButtonClickHandlerTest, AButtonThatComesInGoesOnWhilePressed) {
    auto& button = Make();
    MoveLocal(button.object, {300, 0, 0}, 0.5f);
    Pass(0.2f);
    button.Click();
    Pass(0.4f);
    EXPECT_EQ(button.object->LocalPosition().x, 300);
}

TEST_F(ButtonClickHandlerTest, ABreathingButtonYieldsToo) {
    auto& button = Make("+ Animator motions=play_button");
    Pass(0.9f);
    button.Click();
    Pass(0.1f);
    EXPECT_NEAR(button.object->LocalScale().x, 0.9f, 0.02f);
    Pass(0.2f);
    EXPECT_GT(button.object->LocalScale().x, 1) << "and goes on";
}

TEST_F(ButtonClickHandlerTest, TheTwoLocksAreIndependent) {
    Make();
    auto& lock = *FindFirst<LockPanel>();
    auto first = lock.Hold(), second = lock.Hold();
    auto other = FindFirst<LockAdditionalPanel>()->Hold();
    first = nullptr;
    EXPECT_TRUE(lock.isLock) << "as long as somebody holds it";
    second = nullptr;
    EXPECT_FALSE(lock.isLock);
    Tap("Go");
    EXPECT_EQ(PressedAfter(0.3f), 0);
    other = nullptr;
    Tap("Go");
    EXPECT_EQ(PressedAfter(0.3f), 1);
}

}
