#include "engine/ui/canvas.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "tests/support/scene_test.h"

using namespace Engine;

using LayoutTest = SceneTest;

// "left,bottom width x height" on the screen
static std::string RoomOf(std::string_view name) {
    auto* object = FindByName(name);
    auto low = object->World().At({object->rectangle->Low().x, object->rectangle->Low().y, 0});
    auto size = SizeOf(*object);
    auto whole = [](float value) { return std::to_string(int(std::lround(value))); };
    return whole(low.x) + "," + whole(low.y) + " " + whole(size.x) + "x" + whole(size.y);
}

TEST_F(LayoutTest, EverythingFindsItsPlace) {
    Show(R"(
Canvas: Canvas
    Corner anchor=top_right at=-10,-20 size=100,50
    Filled fill=30
    Half anchor=0,0,0.5,1 fill=10,20,30,40
    Bar anchor=0,1,1,1 pivot=0.5,1 at=0,-40 size=0,150
    Row anchor=bottom_left size=500,100: Row left=10 right=10 spacing=20 stretches
        A size=100,40
        B size=50,40 scale=0.8
        Left size=70,70: LayoutItem isIgnored
        Gone hidden size=300,300
        C size=50,40: LayoutItem minimum=80,0
    List anchor=top size=400,0: Column top=5 bottom=15 spacing=10 + FitContent height
        First size=200,30
        Second size=100,30: FitContent width height + Row left=2 right=2
            Inner size=60,44
    Tabs anchor=top_left size=320,60: Row left=10 right=10 shares
        Chosen size=500,60: LayoutItem minimum=60,0
        Other size=20,60
        Another size=100,60
    Cells anchor=center size=350,300: Grid cell=100,50 spacing=10,20
        C1
        C2
        C3
        C4
    Page anchor=bottom size=350,0: Grid cell=100,50 spacing=10,20 + FitContent height
        P1
        P2
        P3
        P4
)");
    struct Case { const char *name, *room; } cases[] = {
        {"Corner", "970,1850 100x50"}, {"Filled", "30,30 1020x1860"},
        {"Half", "10,20 500x1860"}, {"Bar", "0,1730 1080x150"},
        {"A", "10,0 100x100"}, {"B", "135,10 50x100"}, {"C", "200,0 80x100"},
        {"List", "340,1816 400x104"}, {"First", "440,1885 200x30"}, {"Second", "508,1831 64x44"},
        {"Chosen", "10,1860 140x60"}, {"Other", "150,1860 80x60"}, {"Another", "230,1860 80x60"},
        {"C1", "365,1060 100x50"}, {"C3", "585,1060 100x50"}, {"C4", "365,990 100x50"},
        {"Page", "365,0 350x120"}};
    for (auto& test : cases) EXPECT_EQ(RoomOf(test.name), test.room) << test.name;
}

TEST_F(LayoutTest, TheCanvasFollowsTheScreen) {
    Show(R"(
Canvas: Canvas match=0
    Corner anchor=top_right size=100,50
)");
    Screen::size = {540, 1200};
    Run();
    EXPECT_EQ(Get<Canvas>("Canvas")->Size(), (Vector2{1080, 2400}));
    EXPECT_EQ(RoomOf("Corner"), "490,1175 100x50");
    Get<Canvas>("Canvas")->match = 1;
    Get<Canvas>("Canvas")->Fit();
    EXPECT_EQ(Get<Canvas>("Canvas")->Size(), (Vector2{864, 1920}));
}

TEST_F(LayoutTest, TextsKnowTheirSize) {
    Show(R"(
Canvas: Canvas
    Label size=300,50: Text text="One two three four five six seven eight" size=30 + FitContent height
    Short size=10,50: Text text=Hi size=30 isOneLine + FitContent width
)");
    float lines = SizeOf(*FindByName("Label")).y / Get<Text>("Short")->PreferredHeight();
    EXPECT_NEAR(lines, 2, 0.01);
    auto* label = Get<Text>("Short");
    EXPECT_GT(SizeOf(*label->object).x, 15);
    EXPECT_LT(SizeOf(*label->object).x, 40);
    label->text = "Much longer than before";
    EXPECT_GT(label->PreferredWidth(), 200);
}

TEST_F(LayoutTest, AListThatBecomesShorterShowsItsNewEndAtOnce) {
    Show(R"(
Canvas: Canvas
    List anchor=bottom_left size=1000,400: ScrollView content=Rows horizontal=no
        Rows anchor=top pivot=0.5,1 size=1000,100: Column + FitContent height
            A size=1000,300: Canvas
            B size=1000,300: Canvas
            C size=1000,300: Canvas
            D size=1000,300: Canvas
)");
    Get<ScrollView>("List")->SetPosition({0, 0});
    Run();
    EXPECT_EQ(RoomOf("D"), "0,0 1000x300");
    EXPECT_FALSE(Get<Canvas>("B")->isDrawn);
    FindByName("C")->SetActive(false);
    FindByName("D")->SetActive(false);
    Run();
    EXPECT_EQ(RoomOf("B"), "0,0 1000x300");
    EXPECT_TRUE(Get<Canvas>("B")->isDrawn);
}
