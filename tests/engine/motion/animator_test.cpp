#include "engine/motion/animator.h"
#include "engine/objects/catalogue.h"
#include "engine/ui/graphic.h"
#include "tests/support/scene_test.h"

using namespace Engine;

namespace {

std::string heard;
void Tell(const std::string& what) { heard += (heard.empty() ? "" : ", ") + what; }
std::string Heard() { return std::exchange(heard, {}); }

class StateTeller : public StateBehaviour {
public:
    CLASS(StateTeller, StateBehaviour)
    FIELDS((String) says)
    void OnStateEnter(Animator&, const StateInfo&) override { Tell(says.Text() + " begins"); }
    void OnStateExit(Animator&, const StateInfo& info) override {
        Tell(says.Text() + " ends at " + std::to_string(int(info.normalizedTime * 100 + 0.5f)));
    }
};

class Listener : public Component {
public:
    CLASS(Listener, Component)
    CALLS(OnTaken)
    void OnTaken(String text) { Tell("taken " + text.Text()); }
};

CLASS_CATALOGUE(AnimatorTest) {
    Component<StateTeller>();
    Component<Listener>();
}

class AnimatorTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        Heard();
        Show("Card: Animator + Listener\n    Flare: Canvas\n        Light: Image");
        animator = Get<Animator>("Card");
        animator->motions = ReadMotions(R"(
Idle
    to Ready when=ready
Ready loops
    0    scale=1 Flare/Light.opacity=0
    0.4  scale=3 Flare/Light.opacity=1
    0.8  scale=1
    to Idle unless=ready
    + StateTeller says=ready
Taken speed=2
    0.4  call=OnTaken(twice)
    0.8  at=8,0,0
    to Idle
any
    to Taken when=taken
)", "text");
    }
    float Scale() { return animator->object->LocalScale().x; }
    Animator* animator;
};

}

TEST_F(AnimatorTest, FlagsAndTriggersChangeTheState) {
    EXPECT_EQ(animator->StateName(), "Idle");
    animator->SetFlag("ready", true);
    Run();
    EXPECT_EQ(animator->StateName(), "Ready");
    Run(2);
    EXPECT_NEAR(Scale(), 2, 0.01);
    EXPECT_NEAR(Get<Graphic>("Light")->color.a, 0.5, 0.01);
    Run(8);  // once round
    EXPECT_NEAR(Scale(), 2, 0.01);
    EXPECT_EQ(Heard(), "ready begins");

    animator->SetFlag("ready", false);
    animator->SetTrigger("taken");
    Run();
    EXPECT_EQ(animator->StateName(), "Taken");
    EXPECT_EQ(Heard(), "ready ends at 138");
    Run(2);
    EXPECT_EQ(Heard(), "taken twice");
    Run(2);
    EXPECT_EQ(animator->StateName(), "Idle");  // the trigger is used up
    EXPECT_EQ(animator->object->LocalPosition().x, 8);
}

TEST_F(AnimatorTest, SwitchingOffFreezesAndHidingForgets) {
    animator->SetFlag("ready", true);
    animator->Play("Ready");
    Run(3);
    animator->SetEnabled(false);
    Run(5);
    EXPECT_NEAR(Scale(), 2, 0.01);
    animator->SetEnabled(true);
    Run();
    EXPECT_NEAR(Scale(), 2.5, 0.01);

    animator->object->SetActive(false);
    Heard();
    animator->Play("Taken");
    animator->SetTrigger("taken");
    animator->object->SetActive(true);
    Run();
    EXPECT_EQ(animator->StateName(), "Idle");
    EXPECT_EQ(Heard(), "");
}

TEST_F(AnimatorTest, AClipMayHideItsOwnObject) {
    animator->motions = ReadMotions("Goes\n    0.1  scale=2 shown=no\n    0.1  call=OnTaken(late)", "text");
    Run(10);
    EXPECT_FALSE(animator->object->IsActive());
    EXPECT_EQ(Heard(), "") << "it has forgotten what it did";
}

TEST_F(AnimatorTest, AStateCanGoByANumber) {
    animator->motions = ReadMotions("Walk loops speed=0.5 pace=speed\n    0 scale=0\n    0.8 scale=8", "text");
    animator->SetNumber("speed", 4);
    Run(3);  // the first one shows its beginning
    EXPECT_NEAR(Scale(), 4, 0.01);
}

TEST_F(AnimatorTest, ClipsTellTheirLength) {
    EXPECT_FLOAT_EQ(animator->motions->ClipLength("Taken"), 0.8f);
    EXPECT_EQ(animator->motions->ClipLength("None"), 0);
    struct Case { const char *text, *fault; } cases[] = {
        {"Idle\n    to Redy", "text:2: there is no state 'Redy'"},
        {"Idle\n    0 wide=3", "text:2: nothing called 'wide' can move"},
        {"Idle\n    + Nobody", "text:2: no class is called 'Nobody'"},
        {"Idle\n    scale=1", "text:2: values alone say nothing"},
        {"    0 scale=1", "text:1: a state's name stands before this, at the line's beginning"}};
    for (auto& test : cases) {
        try {
            ReadMotions(test.text, "text");
            ADD_FAILURE() << test.text;
        } catch (const FormatException& fault) {
            EXPECT_STREQ(fault.what(), test.fault);
        }
    }
}
