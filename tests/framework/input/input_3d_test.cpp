#include "framework/input/input_3d.h"
#include "framework/anim_helpers.h"
#include "framework/injection/catalogue.h"
#include "tests/support/scene_test.h"

namespace Vantrel::Input3DTest {

std::string heard;

struct Catcher : Component, IInputCatcher, IAnimEventCatcher {
    CLASS(Catcher, Component)
    void WasHitted(const Touch3D& touch) override {
        heard += object->name.Text() + (touch.isFirst ? " first" : touch.isLast ? " last" : "") + ", ";
    }
    void CatchEvent(String eventName) override { heard += object->name.Text() + " catches " + eventName.Text(); }
};
CATALOGUE(Input3DTest) { Component<Catcher>(); }

struct Inputs : SceneTest {
    void SetUp() override {
        SceneTest::SetUp();
        heard = "";
        input.notifiesTouchedObjects = true;
    }
    std::string Heard() {
        input.Update();
        return std::exchange(heard, {});
    }
    Input3D input;
    Vector2 middle = {540, 960}, corner = {0, 0};
};

TEST_F(Inputs, FollowAFingerOverTheObjectsBehindIt) {
    Show("Eye tag=MainCamera: Camera\n"
         "Flat at=0,0,5: FlatCollider + Catcher\n"
         "Box at=0,0,10: BoxCollider + Catcher\n");
    EXPECT_EQ(Heard(), "");
    Press(middle);
    EXPECT_EQ(Heard(), "Box first, Flat first, ");
    Run();
    EXPECT_EQ(Heard(), "Box, Flat, ");
    EXPECT_TRUE(input.Touches()[0].before);
    Move(corner);
    EXPECT_EQ(Heard(), "");
    Move(middle);
    EXPECT_EQ(Heard(), "Box first, Flat first, ");
    Release(middle);
    EXPECT_EQ(Heard(), "Box last, Flat last, ");
}

TEST_F(Inputs, TheMouseIsAFingerWhileItIsHeld) {
    MouseTouchProvider mouse;
    auto next = [&] {
        mouse.Update();
        std::string told;
        for (auto& touch : mouse.Touches())
            told += std::to_string(touch.id) + ":" + std::to_string(int(touch.change.x)) + " ";
        return told;
    };
    EXPECT_EQ(next(), "");
    Press(middle);
    EXPECT_EQ(next(), "1:0 ");
    EXPECT_EQ(mouse.Touches()[0].phase, Finger::Down);
    Move(corner);
    EXPECT_EQ(next(), "1:-540 ");
    EXPECT_GT(mouse.Touches()[0].sinceChange, 0);
    Release(middle);
    EXPECT_EQ(next(), "1:0 ");
    EXPECT_EQ(mouse.Touches()[0].phase, Finger::Up);
    Run();
    EXPECT_EQ(next(), "");
}

TEST_F(Inputs, AnimationEventsGoToTheNearestObjectAbove) {
    Show("Top: Catcher + AnimEmbedObjectsHelper objects=Tool targets=Arm/Hand\n"
         "    Arm\n"
         "        Hand: Catcher + AnimEventHelper\n"
         "    Tool at=1,2,3\n");
    CallByName(*Get<AnimEventHelper>("Hand"), "RaiseEvent", std::vector<String>{"fire"});
    EXPECT_EQ(heard, "Top catches fire");
    EXPECT_EQ(FindByName("Tool")->Path(), "/Top/Arm/Hand/Tool");
    EXPECT_EQ(FindByName("Tool")->LocalPosition(), (Vector3{1, 2, 3}));
}

}
