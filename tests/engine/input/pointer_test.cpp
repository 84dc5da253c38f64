#include "engine/input/pointer.h"
#include "engine/objects/catalogue.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/scroll_view.h"
#include "tests/support/scene_test.h"

using namespace Engine;

namespace {

std::string heard;

void Tell(const Component& who, const char* what) {
    heard += (heard.empty() ? "" : ", ") + who.object->name.Text() + " " + what;
}
std::string Heard() { return std::exchange(heard, {}); }

class Zone : public Component, public IPointerEnter, public IPointerExit, public IDrop {
public:
    CLASS(Zone, Component)
    void OnPointerEnter(PointerEvent*) override { Tell(*this, "enter"); }
    void OnPointerExit(PointerEvent*) override { Tell(*this, "exit"); }
    void OnDrop(PointerEvent* event) override { Tell(*this, ("gets " + event->dragged->name.Text()).c_str()); }
};

class Touched : public Component, public IPointerDown, public IPointerUp, public IPointerClick,
             public IBeginDrag, public IDrag, public IEndDrag {
public:
    CLASS(Touched, Component)
    FIELDS((bool) hidesOnUp)
    void OnPointerDown(PointerEvent*) override { Tell(*this, "down"); }
    void OnPointerUp(PointerEvent*) override {
        Tell(*this, "up");
        if (hidesOnUp) object->SetActive(false);
    }
    void OnPointerClick(PointerEvent*) override { Tell(*this, "click"); }
    void OnBeginDrag(PointerEvent*) override {
        Tell(*this, "begins");
        if (auto* fader = Get<GroupFader>()) fader->catchesHits = false;
    }
    void OnDrag(PointerEvent*) override { Tell(*this, "drag"); }
    void OnEndDrag(PointerEvent*) override { Tell(*this, "ends"); }
    void OnPress() { Tell(*this, "is told"); }
    void OnNumber(int number) { Tell(*this, std::to_string(number).c_str()); }
    CALLS(OnPress, OnNumber)
};

CLASS_CATALOGUE(PointerTest) {
    Component<Zone>();
    Component<Touched>();
}

class PointerTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        Heard();
    }
};

}

TEST_F(PointerTest, ACardIsPressedDraggedAndDropped) {
    Show(R"(
Canvas: Canvas
    Lane anchor=top_left size=400,400: Image + Zone
    Card anchor=bottom_left size=200,300: Image + Touched + GroupFader
        Label: Text text=Tank catchesHits
)");
    Tap({100, 100});
    EXPECT_EQ(Heard(), "Card down, Card up, Card click");
    Press({100, 100});
    Move({105, 100});
    EXPECT_EQ(Heard(), "Card down");
    Move({150, 150});
    Move({100, 1800});
    EXPECT_EQ(Heard(), "Card begins, Card drag, Lane enter, Card drag");
    Release({100, 1800});
    EXPECT_EQ(Heard(), "Card up, Lane gets Card, Card ends, Lane exit");

    // Hidden by the first of these, it gets none of the others.
    Get<GroupFader>("Card")->catchesHits = true;
    Get<Touched>("Card")->hidesOnUp = true;
    Tap({100, 100});
    EXPECT_EQ(Heard(), "Card down, Card up");
}

TEST_F(PointerTest, WhatLiesInFrontTakesTheFinger) {
    Show(R"(
Canvas: Canvas
    Card anchor=bottom_left size=400,400: Image + Touched
    Front anchor=bottom_left size=100,100: Image
    Open anchor=bottom_left at=100,0 size=100,100: Image + GroupFader catchesHits=no
    Off anchor=bottom_left at=200,0 size=100,100: Image off
    Cut anchor=bottom_left at=300,0 size=50,50: Clip
        Wide anchor=left size=500,50: Image
    Tab anchor=bottom_left at=0,100 size=100,100: Canvas isTouched=no
        InTab: Image
)");
    struct Case { Vector2 place; const char* heard; } cases[] = {
        {{50, 50}, ""}, {{150, 50}, "Card down"}, {{250, 50}, "Card down"},
        {{320, 20}, ""}, {{370, 20}, "Card down"}, {{50, 150}, "Card down"}, {{500, 500}, ""}};
    for (auto& test : cases) {
        Press(test.place);
        EXPECT_EQ(Heard(), test.heard) << test.place.x << "," << test.place.y;
        Release({1000, 1000});
        Heard();
    }
    EXPECT_EQ(Pointers::HitsAt({50, 50}), (std::vector{FindByName("Front"), FindByName("Card")}));
    Pointers::areOn = false;
    Tap({150, 50});
    EXPECT_EQ(Heard(), "");
}

TEST_F(PointerTest, WhatHasNoDepthIsTouchedWhereItShows) {
    Show(R"(
Canvas: Canvas
    Flat scale=1,1,0
        Card anchor=bottom_left size=200,300: Image + Touched
    Shrunk anchor=bottom_left size=200,300 scale=0: Image + Touched
)");
    Tap({100, 100});
    EXPECT_EQ(Heard(), "Card down, Card up, Card click");
    Tap({500, 500});
    EXPECT_EQ(Heard(), "");
    FindByName("Card")->SetWorldPosition({540, 960, 0});
    EXPECT_NEAR(FindByName("Card")->WorldPosition().x, 540, 0.01);
}

TEST_F(PointerTest, ABarInTheWorldLeavesTheFingerToItsSquad) {
    Show(R"(
Eye tag=MainCamera at=0,0,-10: Camera
Squad: BoxCollider size=4,4,4 + Touched
    Bar at=0,0,-3 scale=0.1: Canvas kind=InWorld
        Fill size=100,100: Image
)");
    Press({540, 960});
    EXPECT_EQ(Heard(), "Squad down");
}

TEST_F(PointerTest, ButtonsCallWhatTheFileNames) {
    Show(R"(
Canvas: Canvas
    Card: Touched
    Buttons: GroupFader
        One anchor=bottom_left size=100,100: Image + Button clicks=Card.OnPress|Card.OnNumber(7)
        Two anchor=bottom_left at=100,0 size=100,100: Image + Button interactable=no clicks=Card.OnPress
)");
    Get<Button>("One")->onClick.Add([] { Tell(*Get<Touched>("Card"), "hears code"); });
    Tap({50, 50});
    EXPECT_EQ(Heard(), "Card is told, Card 7, Card hears code");
    Tap({150, 50});
    Get<GroupFader>("Buttons")->isInteractable = false;
    Tap({50, 50});
    EXPECT_EQ(Heard(), "");
    EXPECT_THROW(Template::Read("Card: Touched\nOne: Button clicks=Card.OnPres"), FormatException);
}

// A list in a pager: each takes the drags along its own way.
TEST_F(PointerTest, ListsScrollWithinTheirRange) {
    Show(R"(
Canvas: Canvas
    Pager: Image + ScrollView content=Strip vertical=no
        Strip anchor=left size=2160,1920
            List anchor=bottom_left size=1080,1000: Image + ScrollView content=Rows horizontal=no glides=no
                Rows anchor=top size=1080,3000
)");
    auto *pager = Get<ScrollView>("Pager"), *list = Get<ScrollView>("List");
    int changes = 0;
    list->onScroll.Add([&](Vector2) { ++changes; });
    EXPECT_EQ(list->Position(), (Vector2{0, 1}));
    Press({500, 100});
    Move({510, 300});
    Move({700, 600});
    EXPECT_EQ(pager->Position().x, 0);
    EXPECT_NEAR(list->Position().y, 0.85, 0.001);
    EXPECT_EQ(changes, 1);
    Move({700, 5000});
    Release({700, 5000});
    EXPECT_EQ(list->Position().y, 0);

    Press({900, 100});
    Move({800, 110});
    Move({600, 110});
    EXPECT_NEAR(pager->Position().x, 200 / 1080.f, 0.001);
    Release({600, 110});
    Run(3);
    EXPECT_GT(pager->Position().x, 0.2);  // it glides on
    Press({900, 100});
    Move({800, 110});
    Move({600, 110});
    Run(20);  // the finger rests before it leaves, which is never without a little move
    Move({601, 110});
    float place = pager->Position().x;
    Release({601, 110});
    Run(3);
    EXPECT_NEAR(pager->Position().x, place, 0.002);
    pager->StopInertia();
    changes = 0;
    list->SetPosition({0, 2});
    list->SetPosition({0, 1});
    EXPECT_EQ(list->Position().y, 1);
    EXPECT_EQ(changes, 1);
    list->content = Scenes::Make("Alone");
    Run();
    EXPECT_EQ(list->Position(), (Vector2{0, 1}));
}

TEST_F(PointerTest, ASecondTapIsNotForWhatComesUnderTheFinger) {
    Show(R"(
Canvas: Canvas
    Buy anchor=bottom_left size=200,200: Image + Button clicks=Buy.OnPress + Touched off
    Shop anchor=bottom_left size=200,200: Image + Button clicks=Shop.OnPress + Touched off
    Next anchor=bottom_left at=200,0 size=200,200: Image + Button clicks=Next.OnPress + Touched off
)");
    Tap({100, 100});
    Tap({100, 100});
    EXPECT_EQ(Heard(), "Shop is told, Shop is told") << "the same button as often as he likes";
    auto& shop = *FindByName("Shop");
    shop.SetActive(false);
    Tap({100, 100});
    EXPECT_EQ(Heard(), "");
    Tap({300, 100});
    EXPECT_EQ(Heard(), "Next is told") << "another place is meant";
    Tap({205, 100});
    Tap({195, 100});
    EXPECT_EQ(Heard(), "Next is told, Buy is told") << "it was there all the time, beside the other";
    Tap({100, 100});
    EXPECT_EQ(Heard(), "Buy is told");

    auto pass = [](int frames) { while (frames--) Frame::Run(); };
    pass(8);
    shop.SetActive(true);
    pass(3);
    Tap({100, 100});
    EXPECT_EQ(Heard(), "") << "it came late, as after an answer of the server";
    pass(3);
    Tap({100, 100});
    EXPECT_EQ(Heard(), "Shop is told") << "by then he has seen it";

    Resources::replaced["scenes/menu"] =
        "Canvas: Canvas\n    Battle anchor=bottom_left size=200,200: Image + Button clicks=Battle.OnPress + Touched off";
    Scenes::Load("menu");
    pass(7);
    Tap({100, 100});
    EXPECT_EQ(Heard(), "") << "a new scene takes longer";
    pass(3);
    Tap({100, 100});
    EXPECT_EQ(Heard(), "Battle is told");
}
