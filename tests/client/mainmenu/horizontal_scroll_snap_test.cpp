#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/menu_panel_bottom_element.h"
#include "engine/frame/frame.h"
#include "engine/input/fingers.h"
#include "engine/scenes/scenes.h"
#include "engine/ui/canvas.h"
#include "engine/window/screen.h"
#include "framework/injection/catalogue.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client::HorizontalScrollSnapTest {

std::string heard;

// Notes what it hears, by its object's name: "+A" and "-A" for pre, "A!" and "A." for post.
struct Screen : BaseBehaviour, IOpenCloseScreen {
    CLASS(Screen, BaseBehaviour)
    void PreOpen() override { heard += "+" + object->name.Text() + " "; }
    void PostOpen() override { heard += object->name.Text() + "! "; }
    void PreClose() override { heard += "-" + object->name.Text() + " "; }
    void PostClose() override { heard += object->name.Text() + ". "; }
};
CATALOGUE(HorizontalScrollSnapTest) { Component<Screen>(); }

constexpr const char* menu = R"(
Canvas: Canvas
    Pager size=100,100: HorizontalScrollSnap buttons=A|B|C|D|E
        + ScrollView content=Strip horizontal
        Strip size=100,100: Row
            Shop: Image + Screen
            Decks: Image + Screen
            Battle: Image
                Inner: Screen
            Clans: Image + Screen
            Player: Image
    A use=button
    B use=button
    C use=button
    D use=button
    E use=button
Marks: ButtonsBottomAndMarksList + PanelClanTabs
)";
constexpr const char* button = R"(
Button size=100,100: MenuPanelBottomElement layoutElement=. backSelected=Selected icon=Icon nameText=Name + LayoutItem
    Selected
    Icon
    Name
)";

struct HorizontalScrollSnapTest : testing::Test {
    struct Started : FreshCore {
        Started() { Start<GlobalController, ProfileController>(); }
    } game;
    HorizontalScrollSnap* pager = nullptr;

    void Open(Vector2 screen = {1080, 1920}) {
        heard.clear();
        Engine::Screen::size = screen;
        game.Get<ProfileController>()->profileData = New<ProfileData>();
        game.Content("button", button);
        game.Content("scenes/menu", menu);
        Scenes::Load("menu");
        game.Frames(2);
        pager = FindFirst<HorizontalScrollSnap>();
    }

    std::string Heard() { return std::exchange(heard, ""); }
    int SelectedButton() {
        int selected = -1;
        for (int i = 0; i < pager->buttons.Count(); ++i)
            if (pager->buttons[i]->nameText->IsActiveSelf()) selected = i;
        return selected;
    }
    void Finger(WindowEvent::Kind kind, float x) {
        Fingers::Take({.kind = kind, .finger = 0, .place = {x, 900}});
        game.Frames(1);
    }
    // Over so many frames, then waits for the strip to settle.
    void Drag(float way, int frames, int rest = 100) {
        Finger(WindowEvent::FingerDown, 500);
        for (int i = 1; i <= frames; ++i) Finger(WindowEvent::FingerMoved, 500 + way * i / frames);
        Finger(WindowEvent::FingerUp, 500 + way);
        game.Frames(rest);
    }
};

TEST_F(HorizontalScrollSnapTest, BeginsWithTheBattleScreen) {
    game.Get<GlobalController>()->currentExternalTab = PanelScreenType::Clans;
    Open();
    EXPECT_EQ(game.Get<GlobalController>()->currentExternalTab, PanelScreenType::Clans);
    EXPECT_EQ(Heard(), "+Inner Inner! ");
    EXPECT_EQ(pager->CurrentScreen(), 2);
    EXPECT_EQ(SelectedButton(), 2);
}

TEST_F(HorizontalScrollSnapTest, AButtonTellsThatTheScreenHasOpenedBeforeItOpens) {
    Open();
    Heard();
    pager->MoveToScreen(2);
    pager->MoveToScreen(5);
    pager->MoveToScreen(-1);
    EXPECT_EQ(Heard(), "");
    pager->MoveToScreen(0);
    EXPECT_EQ(Heard(), "Inner. Shop! +Shop -Decks -Inner -Clans ");
    EXPECT_EQ(SelectedButton(), 0) << "before the strip gets there";
    EXPECT_EQ(game.Get<GlobalController>()->currentExternalTab, PanelScreenType::Shop);
    game.Frames(100);
    EXPECT_EQ(Heard(), "");
    EXPECT_EQ(pager->CurrentScreen(), 0);
    EXPECT_EQ(SelectedButton(), 0);
}

TEST_F(HorizontalScrollSnapTest, FollowsTheFinger) {
    struct { const char* what; float way; int frames; int screen; const char* heard; } cases[] = {
        {"a short flick", -150, 4, 3, "+Decks +Clans Inner. Clans! "},
        {"a short slow drag", -300, 45, 2, "+Decks +Clans "},
        {"a long slow drag", -700, 45, 3, "+Decks +Clans -Shop -Decks -Inner +Clans Inner. Clans! "},
        {"a touch that hardly moves", -60, 3, 2, "+Decks +Clans "},
        {"a flick to the right", 150, 4, 1, "+Decks +Clans Inner. Decks! "},
    };
    Open();
    for (auto& test : cases) {
        pager->FixPosScreen(2);
        Heard();
        Drag(test.way, test.frames);
        EXPECT_EQ(pager->currentScreen, test.screen) << test.what;
        EXPECT_EQ(pager->CurrentScreen(), test.screen) << test.what;
        EXPECT_EQ(SelectedButton(), test.screen) << test.what;
        EXPECT_EQ(Heard(), test.heard) << test.what;
    }
    pager->FixPosScreen(0);
    Drag(300, 4);
    EXPECT_EQ(pager->currentScreen, 0);
}

TEST_F(HorizontalScrollSnapTest, AScreenOpensWhenAFingerStopsTheStripThere) {
    Open();
    pager->MoveToScreen(0);
    game.Frames(3);  // past the decks
    Heard();
    Drag(30, 3);
    EXPECT_EQ(pager->currentScreen, 1);
    EXPECT_EQ(Heard(), "-Shop +Decks -Inner -Clans Shop. Decks! +Shop +Inner ");
}

TEST_F(HorizontalScrollSnapTest, CanBeHeldInItsPlace) {
    Open();
    Finger(WindowEvent::FingerDown, 500);
    Finger(WindowEvent::FingerMoved, 200);
    Finger(WindowEvent::FingerMoved, 100);
    pager->DeactivateScrollRect();
    game.Frames(100);
    Finger(WindowEvent::FingerUp, 100);
    EXPECT_EQ(pager->currentScreen, 2);
    Drag(-400, 4);
    EXPECT_EQ(pager->currentScreen, 2);
    pager->MoveToScreen(3);
    Drag(200, 4);
    EXPECT_EQ(pager->CurrentScreen(), 3);
    pager->ActivateScrollRect();
    Drag(-400, 4);
    EXPECT_EQ(pager->currentScreen, 4);
}

TEST_F(HorizontalScrollSnapTest, ScreensAreWiderThanATallDisplay) {
    Open({1080, 2160});
    EXPECT_EQ(SizeOf(*FindByName("Shop")), (Vector2{1240, 2160}));
    Engine::Screen::size = {1080, 2000};  // a window that was dragged smaller
    game.Frames(2);
    EXPECT_EQ(SizeOf(*FindByName("Shop")), (Vector2{1220, 2000}));
    EXPECT_EQ(pager->CurrentScreen(), 2);
}

TEST_F(HorizontalScrollSnapTest, StandsWellWhenThePlayerReturns) {
    Open();
    pager->MoveToScreen(4);
    game.Frames(3);
    Frame::Return();
    EXPECT_EQ(pager->CurrentScreen(), 4);

    pager->FixPosScreen(2);
    Finger(WindowEvent::FingerDown, 1000);
    for (int i = 1; i <= 45; ++i) Finger(WindowEvent::FingerMoved, 1000 - 15.f * i);
    Finger(WindowEvent::FingerUp, 300);
    Heard();
    Frame::Return();  // the strip was still on its way to the clans
    EXPECT_EQ(Heard(), "-Shop -Decks +Inner -Clans ");
    EXPECT_EQ(pager->CurrentScreen(), 2);
}

}
