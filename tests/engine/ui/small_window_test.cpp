#include "engine/objects/catalogue.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "tests/support/scene_test.h"

using namespace Engine;

namespace {

// Keeps a list of names.
class NamesWindow : public Component {
public:
    CLASS(NamesWindow, Component)
    FIELDS((Link<SceneObject>) rows, (Link<SceneObject>) row, (Link<InputField>) name)
    CALLS(Add, Close)

    void Add() {
        auto* added = Scenes::Copy(*row, rows);
        added->SetActive(true);
        added->GetBelow<Text>()->text = name->Value();
        name->SetValue("");
    }
    void Close() { object->SetActive(false); }
};

CLASS_CATALOGUE(SmallWindowTest) {
    Component<NamesWindow>();
}

using SmallWindowTest = SceneTest;

}

TEST_F(SmallWindowTest, AFingerUsesAWindow) {
    Show(R"(
Canvas: Canvas
    Names anchor=bottom_left size=1000,1000: NamesWindow rows=Rows row=Row name=Field
        List anchor=bottom_left size=1000,400: Image + ScrollView content=Rows
            Rows anchor=top size=1000,0: Column + FitContent height
                Row hidden size=900,150: Image
                    Label: Text
        Field anchor=bottom_left at=0,500 size=1000,100: Image + InputField label=Written
            Written: Text
        Add anchor=bottom_left at=0,700 size=400,100: Image + Button clicks=Names.Add
        Close anchor=bottom_left at=600,700 size=400,100: Image + Button clicks=Names.Close
)");
    auto* list = Get<ScrollView>("List");
    for (auto name : {"Anna", "Boris", "Clara", "Dmitri"}) {
        Tap({500, 550});
        Fingers::Take({.kind = WindowEvent::Text, .text = name});
        Run();
        Tap({200, 750});
    }
    auto* rows = FindByName("Rows");
    ASSERT_EQ(rows->ChildCount(), 5);
    EXPECT_EQ(rows->Child(4)->GetBelow<Text>()->text, "Dmitri");
    EXPECT_EQ(rows->rectangle->Size().y, 600);

    EXPECT_EQ(list->Position().y, 1);
    Press({500, 50});
    Move({500, 100});
    Move({500, 350});
    Release({500, 350});
    EXPECT_EQ(list->Position().y, 0);

    Tap({800, 750});
    EXPECT_EQ(FindByName("Names"), nullptr);
}
