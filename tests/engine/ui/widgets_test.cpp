#include "base/text/utf16.h"
#include "engine/input/on_screen_keyboard.h"
#include "engine/objects/catalogue.h"
#include "engine/ui/canvas.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/input_field.h"
#include "engine/ui/overlap_zone.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle.h"
#include "tests/support/fresh_core.h"
#include "tests/support/scene_test.h"

using namespace Engine;

namespace {

class ZoneTeller : public Component, public IOverlap {
public:
    CLASS(ZoneTeller, Component)
    void OnOverlapBegin(SceneObject* other) override { heard += object->name.Text() + "+" + other->name.Text() + " "; }
    void OnOverlapEnd(SceneObject* other) override { heard += object->name.Text() + "-" + other->name.Text() + " "; }
    static inline std::string heard;
};

CLASS_CATALOGUE(WidgetsTest) {
    Component<ZoneTeller>();
}

class WidgetsTest : public SceneTest {
protected:
    static void Type(const char* text) {
        Fingers::Take({.kind = WindowEvent::Text, .text = text});
        Run();
    }
    static void Key(int key) {
        Fingers::Take({.kind = WindowEvent::KeyDown, .key = key});
        Fingers::Take({.kind = WindowEvent::KeyUp, .key = key});
        Run();
    }
};

}

TEST_F(WidgetsTest, SlidersKeepTheirLimits) {
    Show(R"(
Canvas: Canvas
    Slider anchor=bottom_left size=200,40: Image + Slider high=10 isWhole fill=Fill
        Fill
)");
    auto* slider = Get<Slider>("Slider");
    std::vector<float> values;
    slider->onChange.Add([&](float value) { values.push_back(value); });
    slider->SetValue(4);
    slider->SetValue(4.2f);
    slider->SetValue(50);
    slider->SetLimits(0, 8);
    Press({50, 20});
    Move({150, 20});
    Release({150, 20});
    EXPECT_EQ(values, (std::vector<float>{4, 10, 8, 2, 6}));
    EXPECT_EQ(SizeOf(*FindByName("Fill")).x, 150);
}

TEST_F(WidgetsTest, OneToggleOfAGroupIsOn) {
    Show(R"(
Canvas: Canvas
    Tabs: ToggleGroup
        A anchor=bottom_left size=100,100: Image + Toggle isOn group=Tabs mark=MarkA
            MarkA
        B anchor=bottom_left at=100,0 size=100,100: Image + Toggle group=Tabs
)");
    int changes = 0;
    Get<Toggle>("A")->onChange.Add([&](bool) { ++changes; });
    Tap({50, 50});
    EXPECT_TRUE(Get<Toggle>("A")->isOn);
    EXPECT_EQ(changes, 0);
    Tap({150, 50});
    EXPECT_TRUE(Get<Toggle>("B")->isOn);
    EXPECT_FALSE(Get<Toggle>("A")->isOn);
    EXPECT_EQ(FindByName("MarkA"), nullptr);
    EXPECT_EQ(changes, 1);
}

TEST_F(WidgetsTest, AFrozenGroupCannotBeUsed) {
    Show(R"(
Canvas: Canvas
    Group: GroupFader isInteractable=no
        Toggle anchor=bottom_left size=100,100: Image + Toggle
        Slider anchor=bottom_left at=100,0 size=100,100: Image + Slider
        Field anchor=bottom_left at=200,0 size=100,100: Image + InputField
)");
    auto& toggle = *Get<Toggle>("Toggle");
    auto& slider = *Get<Slider>("Slider");
    auto& field = *Get<InputField>("Field");
    for (float x : {50, 150, 250}) Tap({x, 50});
    EXPECT_FALSE(toggle.isOn || slider.Value() > 0 || field.IsFocused());
    Get<GroupFader>("Group")->isInteractable = true;
    for (float x : {50, 150, 250}) Tap({x, 50});
    EXPECT_TRUE(toggle.isOn && slider.Value() > 0 && field.IsFocused());
}

TEST_F(WidgetsTest, ADropDownOffersItsOptions) {
    Show(R"(
Canvas: Canvas
    Choice anchor=top_left size=200,50: Image + DropDown options=Stage|Production|Own label=Shown list=List
        Shown: Text
        List anchor=bottom at=0,-150 size=200,150: Column
            Row size=200,50: Image
                Name: Text
)");
    auto* choice = Get<DropDown>("Choice");
    EXPECT_EQ(Get<Text>("Shown")->text, "Stage");
    Tap({100, 1900});
    Run();
    Tap({100, 1795});  // the second row
    EXPECT_EQ(choice->Chosen(), "Production");
    EXPECT_EQ(Get<Text>("Shown")->text, "Production");
    EXPECT_EQ(FindByName("List"), nullptr);
}

TEST_F(WidgetsTest, TextIsWritten) {
    Show(R"(
Canvas: Canvas
    Name anchor=bottom_left size=400,50: Image + InputField label=Written limit=5 hint=Hint
        Written: Text
        Hint: Text text="Your name"
)");
    auto* field = Get<InputField>("Name");
    String ended;
    field->onEnd.Add([&](String text) { ended = text; });
    field->onChange.Add([=](String text) { if (text == "ab") field->SetValue("AB"); });
    Type("x");
    EXPECT_EQ(field->Value(), "");
    Tap({50, 20});
    Type("ab");
    Type("é😀😀");
    EXPECT_EQ(field->Value(), "ABé😀");
    EXPECT_EQ(Utf16Length(field->Value()), 5);
    for (int repeated = 0; repeated < 2; ++repeated) {
        Fingers::Take({.kind = WindowEvent::KeyDown, .key = WindowEvent::Backspace});
        Run();
    }
    Key(WindowEvent::Enter);
    EXPECT_EQ(ended, "AB");
}

TEST_F(WidgetsTest, TheKeyboardHasALineOfItsOwn) {
    FreshCore game;  // from which its button takes its text
    game.Start<>();
    auto keyboard = OnScreenKeyboard::Open();
    Type("Hello");
    EXPECT_FALSE(keyboard->IsDone());
    Key(WindowEvent::Enter);
    EXPECT_TRUE(keyboard->IsDone());
    EXPECT_EQ(keyboard->Text(), "Hello");
    EXPECT_EQ(FindByName("Keyboard"), nullptr);
    EXPECT_FALSE(keyboard->IsCancelled());

    keyboard = OnScreenKeyboard::Open("By touch");
    Run();
    Tap({940, 1805});
    EXPECT_TRUE(keyboard->IsDone() && !keyboard->IsCancelled());
    keyboard = OnScreenKeyboard::Open("Never mind");
    Run();
    Tap({500, 900});
    EXPECT_TRUE(keyboard->IsDone() && keyboard->IsCancelled());
}

TEST_F(WidgetsTest, ZonesNoticeEachOther) {
    ZoneTeller::heard = "";
    Show(R"(
Canvas: Canvas
    A anchor=bottom_left size=100,100: OverlapZone + ZoneTeller
    B anchor=bottom_left at=300,0 size=100,100: OverlapZone + ZoneTeller
)");
    auto heard = [] { return std::exchange(ZoneTeller::heard, ""); };
    auto* a = FindByName("A");
    a->rectangle->anchoredPosition = {250, 50};
    Run(2);
    EXPECT_EQ(heard(), "A+B B+A ");
    a->rectangle->anchoredPosition = {0, 0};
    Run();
    EXPECT_EQ(heard(), "A-B B-A ");
    a->rectangle->anchoredPosition = {250, 50};
    Run();
    heard();
    FindByName("B")->SetActive(false);
    Run();
    EXPECT_EQ(heard(), "");
}
