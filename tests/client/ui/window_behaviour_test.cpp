#include "client/ui/window_behaviour.h"
#include "client/steps.h"
#include "client/ui/window_line_controller.h"
#include "framework/injection/catalogue.h"
#include "tests/support/ui_test.h"

namespace Kestrova::Client::WindowBehaviourTest {

struct AskingWindow : WindowBehaviour {
    CLASS(AskingWindow, WindowBehaviour)
    void Close() override { ++asked; }
    int asked = 0;
};
struct FailingWindow : WindowBehaviour {
    CLASS(FailingWindow, WindowBehaviour)
    void ShowWnd() override { throw Exception("a window's fault"); }
};
// Its first news is old when its turn comes, and there is more.
struct NewsWindow : WindowBehaviour {
    CLASS(NewsWindow, WindowBehaviour)
    void ShowWnd() override {
        WindowBehaviour::ShowWnd();
        if (std::exchange(isOld, false)) Hide(), ShowLine();
    }
    bool isOld = true;
};
CATALOGUE(WindowBehaviourTest) {
    Component<NewsWindow>();
    Component<FailingWindow>();
    Component<AskingWindow>();
}

class WindowBehaviourTest : public UiTest {
protected:
    void SetUp() override {
        Enter("    A use=widgets/window\n    B use=widgets/window\n    C use=widgets/window\n"
              "    Fading use=widgets/window: WindowBehaviour _showHideUseFade\n"
              "    Asking use=widgets/window: AskingWindow\n    Failing use=widgets/window: FailingWindow\n"
              "    News use=widgets/window: NewsWindow\n");
        for (auto* name : {"A", "B", "C", "Fading"})
            Window(name).OnHideWindow.Add([=, this] { hidden += name; });
    }
    WindowBehaviour& Window(const char* name) { return *Get<WindowBehaviour>(name); }
    WindowLineController& Line() { return *FindFirst<WindowLineController>(); }
    std::string Shown() {
        std::string shown;
        for (auto* name : {"A", "B", "C", "Fading"})
            if (auto* window = FindByName(name); window && window->Find("Root")->IsActive()) shown += name;
        return shown;
    }
    void TapBeside() { game.Tap({40, 40}); }

    std::string hidden;
};

TEST_F(WindowBehaviourTest, QueuedWindowsComeOneAtATime) {
    EXPECT_FALSE(Line().IsActiveShowWindow());
    Window("A").ShowLine();
    Window("B").ShowLine();
    Window("B").ShowLine();
    EXPECT_EQ(Shown(), "A");
    Window("B").Hide();  // it waits, so this changes nothing
    Window("C").Show();  // over A, and it holds B back as well
    EXPECT_EQ(Shown(), "AC");
    Window("A").Hide();
    EXPECT_EQ(Shown(), "C");
    Line().HideCurrentWnd();
    EXPECT_EQ(Shown(), "B");
    Line().HideCurrentWnd();
    Line().HideCurrentWnd();
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(hidden, "ACB");
    EXPECT_FALSE(Line().IsActiveShowWindow());
}

TEST_F(WindowBehaviourTest, OneThatFailsToOpenIsInNobodysWay) {
    for (auto* name : {"A", "Failing", "B"}) Window(name).ShowLine();
    Window("A").Hide();
    EXPECT_EQ(hidden + Shown(), "AB");
    Window("B").Hide();
    EXPECT_FALSE(Line().IsActiveShowWindow());
    Window("C").SetRootActive(true);  // and then it failed
    EXPECT_TRUE(Pointers::HitsAt(OnScreen(*FindByName("C"))).empty());
}

TEST_F(WindowBehaviourTest, OneThatIsOverWhenItsTurnComesCanWaitAgain) {
    for (auto* name : {"A", "News", "B"}) Window(name).ShowLine();
    Window("A").Hide();
    EXPECT_EQ(Shown(), "B");
    EXPECT_FALSE(Window("News").isShowing);
    Window("B").Hide();
    EXPECT_TRUE(Window("News").isShowing);
}

TEST_F(WindowBehaviourTest, OneStepClosesAllThatOpenByThemselves) {
    for (auto* name : {"A", "Fading", "B"}) Window(name).ShowLine();
    auto routine = Play(ReadSteps("clear"), nullptr);
    for (bool goesOn = routine.Step(); goesOn; Pass(0.1f))
        if (routine.IsDue(false)) goesOn = routine.Step();
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(hidden, "AFadingB");
}

TEST_F(WindowBehaviourTest, AWindowMayLetOthersOverItself) {
    Window("A").ShowLine();
    Window("A").RemoveFromShownList();
    Window("B").ShowLine();
    EXPECT_EQ(Shown(), "AB");
    Window("C").ShowLine();
    Window("A").Hide();
    EXPECT_EQ(Shown(), "B");
    Destroy(FindByName("B"));
    Window("Fading").ShowLine();
    EXPECT_EQ(Shown(), "Fading") << "one that ended while open holds nobody back";
}

TEST_F(WindowBehaviourTest, ItsCrossATapBesideItAndTheBackKeyDoTheSame) {
    auto& asking = *Get<AskingWindow>("Asking");
    asking.Show();
    Pass(0.3f);
    game.Tap(*asking.object->Find("Root/Panel/Close"));
    Pass(0.3f);  // the cross yields to the finger first
    EXPECT_EQ(asking.asked, 1);
    TapBeside();
    EXPECT_EQ(asking.asked, 2);
    Line().HideCurrentWnd();
    EXPECT_EQ(asking.asked, 3);
    EXPECT_TRUE(asking.isShowing);
}

TEST_F(WindowBehaviourTest, ATapBesideClosesItAfterAMoment) {
    Window("A").Show();
    Pass(0.1f);
    TapBeside();
    EXPECT_EQ(Shown(), "A");
    Pass(0.14f);
    TapBeside();
    EXPECT_EQ(Shown(), "");

    Window("A").Show();  // the earlier showing doesn't count
    Pass(0.1f);
    Window("A").Hide();
    Window("A").Show();
    Pass(0.14f);
    TapBeside();
    EXPECT_EQ(Shown(), "A");
    Tap("Close");
    Pass(0.2f);
    EXPECT_EQ(Shown(), "");
}

TEST_F(WindowBehaviourTest, FadingTakesAFifthOfASecond) {
    auto& fading = Window("Fading");
    auto& fader = *fading.Get<GroupFader>();
    fading.Show();
    Pass(0.1f);
    EXPECT_NEAR(fader.opacity, 0.5f, 0.11f);
    Pass(0.2f);
    fading.Hide();
    EXPECT_FALSE(fader.isInteractable || fader.catchesHits);
    Pass(0.1f);
    EXPECT_NEAR(fader.opacity, 0.5f, 0.11f);
    EXPECT_EQ(Shown(), "Fading");
    TapBeside();
    Pass(0.1f);
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(hidden, "Fading");
}

TEST_F(WindowBehaviourTest, OneWithoutARootIsHiddenToo) {
    auto* bare = Scenes::Make("Bare");
    auto* fader = bare->Add<GroupFader>();
    auto* window = bare->Add<WindowBehaviour>();
    window->Show();
    EXPECT_EQ(fader->opacity, 1);
    window->Hide();
    EXPECT_EQ(fader->opacity, 0);
}

TEST_F(WindowBehaviourTest, OneThatHadToWaitPopsUpInItsTurn) {
    Window("A").Show();
    auto& late = Window("Fading");
    late.ShowLine();
    late.ShowWndAnim();
    Pass(1);
    Window("A").Hide();
    auto size = [&] { return late.object->Find("Root/Panel")->LocalScale().x; };
    EXPECT_EQ(size(), 0);
    Pass(0.5f);
    EXPECT_EQ(size(), 1);
}

TEST_F(WindowBehaviourTest, AWindowShownAgainWhileItGoesStays) {
    for (bool shrinks : {false, true}) {
        auto& fading = Window("Fading");
        fading.Show();
        fading.ShowWndAnim();
        Pass(0.5f);
        if (shrinks) {
            fading.HideWndAnim();
            Pass(0.2f);
        } else fading.Hide();
        Pass(0.1f);
        fading.Show();
        Window("A").ShowLine();
        Pass(0.5f);
        EXPECT_EQ(Shown(), "Fading");
        EXPECT_EQ(fading.Get<GroupFader>()->opacity, 1);
        EXPECT_EQ(fading.object->Find("Root/Panel")->LocalScale().x, 1);
        fading.HideWndAnim();
        Pass(0.7f);
        EXPECT_EQ(Shown(), "A") << "the queue goes on";
        Window("A").Hide();
    }
}

// The screen behind them neither flashes nor darkens twice, whichever of them fades.
TEST_F(WindowBehaviourTest, OneThatFollowsTakesThePlaceAndTheShade) {
    for (auto [first, second] : {std::pair("Fading", "A"), {"A", "Fading"}}) {
        Window(first).Show();
        Window(second).ShowLine();
        Pass(0.5f);
        Window(first).Hide();
        EXPECT_EQ(Shown(), second);
        EXPECT_EQ(Window(second).Get<GroupFader>()->opacity, 1);
        Window(second).Hide();
        Pass(0.5f);
    }
    auto shade = [&](const char* name) { return Window(name).object->Find("Root/Shade")->Get<GroupFader>()->opacity; };
    Window("A").Show();
    Window("B").ShowLine();
    Window("B").ShowWndAnim();
    Window("A").HideWndAnim();
    Pass(0.3f);
    EXPECT_EQ(shade("A"), 1);
    Pass(0.2f);
    EXPECT_EQ(Shown(), "B");
    EXPECT_EQ(shade("B"), 1);
}

}
