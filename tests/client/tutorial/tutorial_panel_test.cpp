#include "client/tutorial/tutorial_arrow.h"
#include "client/tutorial/tutorial_flashlight.h"
#include "client/tutorial/tutorial_hand.h"
#include "client/tutorial/tutorial_indicators.h"
#include "client/tutorial/tutorial_object_on_click.h"
#include "client/tutorial/tutorial_panel.h"
#include "client/tutorial/tutorial_popup.h"
#include "client/ui/lock_panel.h"
#include "engine/input/fingers.h"
#include "engine/scenes/find.h"
#include "engine/scenes/scenes.h"
#include "engine/window/screen.h"
#include "framework/injection/catalogue.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client::TutorialPanelTest {

using Mode = TutorialBuilder::Mode;
std::string heard;

// Something of the game below the overlay. It notes what reaches it.
struct Thing : BaseBehaviour, IPointerClick, IPointerDown, IPointerUp, IBeginDrag, IDrag {
    CLASS(Thing, BaseBehaviour)
    void Hear(const char* what) { heard += object->name.Text() + what + " "; }
    void OnPointerClick(PointerEvent*) override { Hear(".click"); }
    void OnPointerDown(PointerEvent*) override { Hear(".down"); }
    void OnPointerUp(PointerEvent*) override { Hear(".up"); }
    void OnBeginDrag(PointerEvent*) override { Hear(".begin"); }
    void OnDrag(PointerEvent*) override { Hear(".drag"); }
};
CATALOGUE(TutorialPanelTest) { Component<Thing>(); }

constexpr const char* scene = R"(
Game: Canvas
    Card at=0,0 size=400,400: Image + Thing
    Chest at=0,-700 size=200,200: Image + Thing
        center at=0,60 size=60,60: Image + Thing
Guide use=widgets/tutorial_panel
Lock: LockPanel
)";

struct TutorialPanelTest : testing::Test {
    struct Started : FreshCore {
        Started() {
            Start<TutorialPanel, LockPanel>();
            Content("scenes/guided", scene);
            Scenes::Load("guided");
            Frames(2);
        }
    } game;
    TutorialPanel* panel = FindFirst<TutorialPanel>();

    void SetUp() override { heard = ""; }

    Ref<TutorialBuilder> Screen(const char* name) {
        auto screen = panel->CreateBuilder();
        screen->mode = Mode::SimplePopup;
        screen->textPopup = name;
        screen->onClose = [this, name] { heard += std::string(name) + ".closed(" + Shown() + ") "; };
        return screen;
    }
    std::string Shown() { return panel->currentBuilder ? panel->currentBuilder->textPopup.Text() : "none"; }
    std::string Heard() { return std::exchange(heard, ""); }
    void Wait(float seconds) { game.Frames(int(seconds / 0.02f) + 1); }
    void Finger(WindowEvent::Kind kind, Vector2 place) {
        Fingers::Take({.kind = kind, .finger = 0, .place = place});
        game.Frames(1);
    }
    void Tap(Vector2 place) {
        Finger(WindowEvent::FingerDown, place);
        Finger(WindowEvent::FingerUp, place);
    }
    const Vector2 middle = {540, 960}, corner = {40, 1900};
};

TEST_F(TutorialPanelTest, ScreensComeOneAfterTheOther) {
    auto first = Screen("first"), second = Screen("second");
    first->closeOnClick = true;
    first->Show();
    second->Show();
    EXPECT_EQ(Shown(), "first");
    Tap(corner);
    EXPECT_FALSE(panel->Get<GroupFader>()->isInteractable);
    Wait(1);
    EXPECT_TRUE(panel->Get<GroupFader>()->isInteractable);
    EXPECT_EQ(Shown(), "first");  // the click came too early
    Tap(corner);
    panel->Hide(false);
    EXPECT_TRUE(panel->isHiding);
    EXPECT_EQ(Shown(), "first");
    Wait(1);
    EXPECT_EQ(Heard(), "first.closed(second) ");
    Tap(corner);
    Wait(1);
    EXPECT_EQ(Shown(), "second");  // which doesn't close by a click
    panel->Hide(true);
    EXPECT_EQ(Shown(), "none");
    EXPECT_FALSE(panel->isShowing);
    EXPECT_EQ(Heard(), "");
}

TEST_F(TutorialPanelTest, HidingAtOnceEndsAFade) {
    Screen("first")->Show();
    Screen("second")->Show();
    Screen("third")->Show();
    Wait(1);
    panel->Hide(false);
    Wait(0.1f);
    panel->Hide(true);
    EXPECT_EQ(Heard(), "first.closed(second) ");
    Wait(1);
    EXPECT_EQ(Shown(), "second");
    EXPECT_EQ(panel->Get<GroupFader>()->opacity, 1);
}

TEST_F(TutorialPanelTest, OnlyTheInteractionZoneReachesTheGame) {
    using enum InteractionZoneMode;
    auto* chest = FindByName("Chest");
    struct { InteractionZoneMode mode; SceneObject* locked; std::string tap, drag; } cases[] = {
        {None, nullptr, "", ""},
        {Click, nullptr, "Card.click hit:Card ", ""},
        {Drag, nullptr, "Card.down hit:Card Card.up ", "Card.down hit:Card Card.begin hit:Card Card.drag Card.drag "},
        {Click | Drag, nullptr, "Card.down hit:Card Card.up Card.click hit:Card ",
         "Card.down hit:Card Card.begin hit:Card Card.drag Card.drag "},
        {Click, chest, "Chest.click hit:Card ", ""},
    };
    for (auto& [mode, locked, tap, drag] : cases) {
        auto screen = Screen("screen");
        screen->interactionZone = {.mode = mode, .lockedTarget = locked};
        screen->onClick = [](SceneObject* hit) { heard += "hit:" + hit->name.Text() + " "; };
        screen->Show();
        Tap(middle);
        EXPECT_EQ(Heard(), "");  // the screen has just come up
        Wait(1);
        Tap(middle);
        EXPECT_EQ(Heard(), tap) << NameOf(mode);
        Finger(WindowEvent::FingerDown, middle);
        Finger(WindowEvent::FingerMoved, {800, 300});  // quickly
        Finger(WindowEvent::FingerMoved, {800, 100});
        Finger(WindowEvent::FingerUp, {800, 100});
        EXPECT_EQ(Heard(), drag) << NameOf(mode);
        panel->Hide(true);
    }
    Tap(middle);
    EXPECT_EQ(Heard(), "Card.down Card.up Card.click ");
}

TEST_F(TutorialPanelTest, ATouchThroughTheZoneMayCloseTheScreen) {
    auto screen = Screen("screen");
    auto place = panel->GetScreenPosition(*FindByName("Chest"));
    EXPECT_NEAR(place.y, -700 * 640 / 1080.f, 0.1f);
    screen->interactionZone = {.mode = InteractionZoneMode::Click, .position = place, .size = {120, 120}};
    screen->closeOnInteraction = true;
    screen->Show();
    Wait(1);
    Tap(middle);
    EXPECT_EQ(Heard(), "");
    Tap({540, 320});  // "center" lies on the chest
    Wait(1);
    EXPECT_EQ(Heard(), "center.click screen.closed(none) ");
}

TEST_F(TutorialPanelTest, AClickAnywhereCanCount) {
    auto screen = Screen("screen");
    screen->interactionZone = {.mode = InteractionZoneMode::Click, .size = {2048, 2048}};
    screen->onClick = [](SceneObject*) { heard += "anywhere "; };
    screen->Show();
    Wait(1);
    Tap(corner);
    EXPECT_EQ(Heard(), "");  // nothing of the game lies there
    FindFirst<TutorialObjectOnClick>()->Active(true);
    Tap(corner);
    EXPECT_EQ(Heard(), "anywhere ");
}

TEST_F(TutorialPanelTest, LetsGoOfTouchesWhileACardIsDragged) {
    panel->Active(true);  // no tutorial here yet
    Tap(middle);
    EXPECT_EQ(Heard(), "Card.down Card.up Card.click ");
    Screen("screen")->Show();
    Wait(1);
    panel->Active(false);
    Tap(middle);
    EXPECT_EQ(Heard(), "Card.down Card.up Card.click ");
    panel->Active(true);
    Tap(middle);
    EXPECT_EQ(Heard(), "");
}

TEST_F(TutorialPanelTest, HandAndArrowGoAlongWithWhatTheyPointAt) {
    auto* chest = FindByName("Chest");
    auto screen = Screen("screen");
    screen->arrow = {.type = TutorialBuilder::ArrowType::Arrow45, .parent = chest};
    screen->handAnimation = {.points = {{0, 0}}, .parent = chest};
    screen->Show();
    game.Frames(1);
    auto move = [&] {
        chest->SetWorldPosition(chest->WorldPosition() + Vector3{100, 50, 0});
        game.Frames(1);
    };
    auto distance = [&](const char* element) {
        return std::round((FindByName(element)->WorldPosition() - chest->WorldPosition()).Length());
    };
    move();
    EXPECT_EQ(distance("Pointer"), 0);
    EXPECT_EQ(distance("Arrow45"), 0);
    panel->HandDeattach();
    move();
    EXPECT_EQ(distance("Pointer"), 112);
    EXPECT_EQ(distance("Arrow45"), 0);
}

TEST(TutorialPanel, KnowsNoScreenWithoutACanvas) {
    FreshCore game;
    game.TakeLog();
    EXPECT_EQ(Scenes::Make("Bare")->Add<TutorialPanel>()->GetScreenPosition(Vector3{3, 4, 5}), (Vector2{3, 4}));
    EXPECT_NE(game.TakeLog().find("[TutorialPanel][GetScreenPosition] Main canvas is null"), std::string::npos);
}

// Otherwise it would lie somewhere on the battlefield.
TEST_F(TutorialPanelTest, ATextWithoutATipStaysWhereItIsOnAnUnfoldedPhone) {
    for (bool hasTip : {false, true}) {
        auto screen = Screen("lesson");
        screen->target = FindByName("Chest");
        if (hasTip) screen->popupTagsAnimation = {1};
        screen->Show();
        Screen::size = {1768, 2208};
        Wait(0.5f);
        EXPECT_EQ(screen->popupPositionAnimation.y != 0, hasTip);
        panel->Hide(true);
        Screen::size = {1080, 1920};
        Wait(0.5f);
    }
}

TEST_F(TutorialPanelTest, EachElementFollowsTheScreen) {
    auto screen = Screen("screen");
    screen->mode = Mode::SimplePopupAnimation;
    screen->textPopupAnimation = "This way";
    screen->popupTagsAnimation = {1};
    screen->indicators = {{-100, 0}, {100, 50}};
    screen->arrow = {.type = TutorialBuilder::ArrowType::Simple, .position = {10, 20}, .rotation = 135};
    screen->handAnimation = {.points = {{0, 0}, {0, 200}}, .length = 1};
    screen->Show();
    auto* popup = panel->popupAnimation.Get();
    EXPECT_FALSE(popup->object->IsActive());
    Wait(1.5f);
    EXPECT_TRUE(popup->object->IsActive());
    EXPECT_EQ(popup->text->text, "This way");
    EXPECT_FALSE(popup->tags->Child(0)->IsActive());
    EXPECT_TRUE(popup->tags->Child(1)->IsActive());
    EXPECT_EQ(panel->indicators->object->Child(1)->LocalPosition().y, 50);
    EXPECT_FALSE(panel->indicators->object->Child(2)->IsActive());
    auto* label = panel->arrow->text->object;  // stands upright below an arrow that points to the left
    EXPECT_EQ(label->rectangle->anchoredPosition.y, -100);
    EXPECT_EQ(label->LocalAngles().z, 180);
    auto* hand = FindByName("Pointer");
    float before = hand->LocalPosition().y;
    Wait(0.1f);
    EXPECT_GT(hand->LocalPosition().y, before);
    EXPECT_TRUE(FindByName("Trail"));
    Wait(2.2f);
    EXPECT_FALSE(FindByName("Trail"));
    EXPECT_EQ(hand->LocalPosition().y, 0);  // from the start again
}

TEST_F(TutorialPanelTest, AScreenCanBeDescribedAnew) {
    auto screen = Screen("first");
    screen->closeOnClick = true;
    screen->indicators = {{1, 2}};
    screen->Clear();
    EXPECT_TRUE(screen->textPopup.IsNull() && screen->indicators.empty() && !screen->closeOnClick && !screen->onClose);
    screen->Show();
    EXPECT_EQ(panel->currentBuilder, screen);
}

TEST_F(TutorialPanelTest, ItsBubbleAndHandCanComeUpInAnyMode) {
    auto screen = Screen("Look!");
    screen->mode = Mode::ArrowOnly;
    screen->arrow.type = TutorialBuilder::ArrowType::Simple;
    screen->Show();
    Wait(1);
    EXPECT_FALSE(panel->popup->bubble->IsActive());
    panel->ForceShowTextPopup();
    EXPECT_EQ(panel->popup->object->LocalScale().x, 0);
    Wait(1);
    EXPECT_EQ(panel->popup->object->LocalScale().x, 1);
    EXPECT_TRUE(panel->popup->bubble->IsActive());
    EXPECT_TRUE(panel->arrow->simple->IsActive());
    panel->InitAsPopupWithHand();
    EXPECT_FALSE(panel->arrow->simple->IsActive());
    EXPECT_TRUE(panel->hand->pointer->IsActive());
}

TEST_F(TutorialPanelTest, ALightCanMoveToAnyPointOfTheScreen) {
    auto screen = Screen("screen");
    screen->flashLight = {.position = {0, 0}, .size = {1, 1}, .alpha = 0.5f};
    screen->Show();
    auto& light = *panel->flashLight;
    auto& hole = *light.centerImage->object;
    auto* before = light.centerImage->picture;
    light.ChangeRect({540, 1460}, {200, 100}, 45, TutorialBuilder::FlashLightType::Circle);
    EXPECT_NE(light.centerImage->picture, before);
    EXPECT_EQ(hole.rectangle->Size(), (Vector2{200, 100}));
    EXPECT_EQ(hole.LocalAngles().z, 45);
    EXPECT_NEAR(hole.WorldPosition().y, 1460, 1);
}

TEST_F(TutorialPanelTest, AScreenHoldsTheBattleNoLongerThanItIsThere) {
    auto pause = std::make_shared<int>();
    auto screen = Screen("a");
    screen->closeOnClick = true;
    screen->pause = pause;
    screen->Show();
    Wait(1);
    EXPECT_EQ(pause.use_count(), 2);
    Tap(corner);
    Wait(0.5f);
    EXPECT_EQ(pause.use_count(), 1);
}

}
