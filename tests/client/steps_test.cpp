#include "base/log/log.h"
#include "base/values/exceptions.h"
#include "client/steps.h"
#include "engine/motion/moves.h"
#include "engine/ui/button.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/input_field.h"
#include "tests/support/scene_test.h"

using namespace Engine;
using namespace Kestrova::Client;

namespace {

struct StepsTest : SceneTest {
    void Do(const std::string& steps) {
        auto routine = Play(ReadSteps(steps), [this](std::string path) { pictures += path + " "; });
        for (bool goesOn = routine.Step(); goesOn; Run())
            if (routine.IsDue(false)) goesOn = routine.Step();
    }
    std::string pictures;
};

}

TEST_F(StepsTest, PlayLikeAHand) {
    Show(R"(
Canvas: Canvas
    First anchor=top_left size=300,300: Image
        Open at=0,50 size=100,100: Image + Button
    Second hidden anchor=bottom_right size=300,300: Image
        Open size=100,100: Image + Button
)");
    auto* second = FindByPath("Canvas")->Child("Second");
    FindByPath("Canvas/First/Open")->Get<Button>()->onClick.Add([=] { second->SetActive(true); });
    second->Child("Open")->Get<Button>()->onClick.Add([this] { pictures += "clicked "; });
    Do("wait 0.5; tap First/Open; wait-for Second; picture a.png; drag First Second; tap Second/Open");
    EXPECT_EQ(pictures, "a.png clicked ");
    EXPECT_THROW(Do("tap Third"), Vantrel::OperationException);
}

TEST_F(StepsTest, AThingIsShownOnceItHasFadedIn) {
    Show(R"(
Canvas: Canvas
    Window: GroupFader opacity=0
        Shade: Image + GroupFader opacity=0
        Panel size=300,300: Image
)");
    auto* window = FindByPath("Canvas/Window");
    auto *fader = window->Get<GroupFader>(), *shade = window->Child("Shade")->Get<GroupFader>();
    Fade(fader, 1, 0.2f, {.delay = 0.5f});
    Fade(shade, 1, 0.3f, {.delay = 0.5f});
    Do("wait-for Panel");
    EXPECT_EQ(fader->opacity, 1);
    EXPECT_EQ(shade->opacity, 1);
}

TEST_F(StepsTest, TypeHoldAndCall) {
    Show(R"(
Canvas: Canvas
    Name size=300,100: Image + InputField
        Text: Text style=text
    Hold at=0,300 size=100,100: Image + Button
)");
    auto* name = FindByPath("Canvas/Name")->Get<InputField>();
    name->onEnd.Add([this](String text) { pictures += text.Text() + " "; });
    Do("tap Name; type Old Tom; hold Hold 1; back");
    EXPECT_EQ(pictures, "Old Tom ");
}

TEST_F(StepsTest, AThingIsTappedOnceItHasComeOntoTheScreen) {
    Show(R"(
Canvas: Canvas
    Open at=2000,0 size=100,100: Image + Button
)");
    auto* open = FindByPath("Canvas/Open");
    open->Get<Button>()->onClick.Add([this] { pictures += "clicked "; });
    MoveAnchored(open, {}, 0.1f, {.delay = 0.5f});
    Do("tap Open");
    EXPECT_EQ(pictures, "clicked ");
}

TEST_F(StepsTest, ReachNothingThatIsCovered) {
    Show(R"(
Canvas: Canvas
    Play size=100,100: Image + Button
    Curtain: Image
)");
    EXPECT_THROW(Do("tap Play"), Vantrel::OperationException);
}

TEST_F(StepsTest, TellWhatIsSeenAtAPoint) {
    Show(R"(
Canvas: Canvas
    Shade: Image color=clear
    Title anchor=top_left size=300,100: Text text=<b>Shop</b>
    Back: Image
)");
    static std::string told;
    told = "";
    auto usual = std::exchange(Vantrel::Log::output, [](std::string_view, std::string_view line) {
        told += std::string(line) + "\n";
    });
    Do("look 10,20");
    Vantrel::Log::output = usual;
    EXPECT_EQ(told, "/Canvas/Back: Image\n/Canvas/Title: Text '<b>Shop</b>'\n");
}

TEST(Steps, AreCheckedBeforeTheFirstIsDone) {
    for (auto wrong : {"fly Me", "tap", "tap A B", "wait long", "wait 2x", "drag A", "hold A", "hold A long", "look Up", "type"})
        EXPECT_THROW(ReadSteps(wrong), Vantrel::FormatException) << wrong;
    EXPECT_EQ(ReadSteps(" wait 2 ;; quit ; ").size(), 2);
}
