#include "engine/scenes/scenes.h"
#include "engine/motion/animator.h"
#include "engine/objects/catalogue.h"
#include "engine/scenes/object_pool.h"
#include "engine/scenes/resources.h"
#include "engine/ui/button.h"
#include "engine/ui/scroll_view.h"
#include "tests/support/scene_test.h"

using namespace Engine;

namespace {

std::vector<std::string> heard;
using Lines = std::vector<std::string>;
Lines Heard() { return std::exchange(heard, {}); }

class Witness : public Component {
public:
    CLASS(Witness, Component)
    void Say(const char* what) { heard.push_back(object->name.Text() + " " + what); }
    void OnWake() override { Say("wakes"); }
    void OnEnabled() override { Say("on"); }
    void OnBegin() override { Say("begins"); }
    void OnFixedStep() override { Say("fixed"); }
    void OnFrame() override {
        Say("frame");
        if (!isWaiting) Start(WaitBoth());
        isWaiting = true;
    }
    void OnLateStep() override { Say("late"); }
    void OnDisabled() override { Say("off"); }
    void OnDestroyed() override { Say("ends"); }
    Routine WaitBoth() {
        co_await NextFrame();
        Say("next frame");
        co_await EndOfFrame();
        Say("end of frame");
    }
    bool isWaiting = false;
};

// Does everything at once, and never ends anything.
class Busy : public Component {
public:
    CLASS(Busy, Component)
    FIELDS((Link<SceneObject>) original, (Link<Button>) button)
    CALLS(Again)
    void OnEnabled() override {
        button->onClick.Add(this, &Busy::Again);
        Frame::onPause.Add(this, &Busy::OnPause);
        Start(Work());
        CallRepeatedly("Again", 0, 0.03f);
        ObjectPool::Make(original, 3);
    }
    void OnPause(bool) { ++count; }
    void Again() {
        taken.push_back(ObjectPool::Take(*original, object));
        if (taken.size() > 3) {
            if (++count % 2) ObjectPool::GiveBack(taken.front());
            else Destroy(taken.front());
            taken.erase(taken.begin());
        }
    }
    void OnDisabled() override {
        for (auto& one : taken) ObjectPool::GiveBack(one);
    }
    Routine Work() {
        for (;;) {
            auto* animator = Scenes::Copy(*original, object)->Get<Animator>();
            animator->object->SetActive(true);
            animator->motions = ReadMotions("Run loops\n    0 scale=1\n    0.05 scale=2 shown=yes", "text");
            animator->Play("Run");
            co_await Rest();
            button->Click();
        }
    }
    Routine Rest() { co_await Seconds(0.15f); }

    std::vector<Link<SceneObject>> taken;
    int count = 0;
};

class BaseBox : public Component {
public:
    CLASS(BaseBox, Component)
    FIELDS((Link<Button>) go, (Link<Button>) lid, (int) width)
    CALLS(Close)
    void Close() { heard.push_back("closes"); }
};
class DerivedBox : public BaseBox {
public:
    CLASS(DerivedBox, BaseBox)
};

CLASS_CATALOGUE(ScenesTest) {
    Component<BaseBox>();
    Component<DerivedBox>();
    Component<Witness>();
    Component<Busy>();
}

class ScenesTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        Heard();
    }
};

}

TEST_F(ScenesTest, OneFrameAndOneChangeSeenFromOutside) {
    Resources::replaced["scenes/first"] = "A: Witness\n    B: Witness\n";
    Resources::replaced["scenes/second"] = "C: Witness";
    Scenes::onUnloaded.Add([] { heard.push_back("unloaded"); });
    Scenes::onLoaded.Add([] { heard.push_back("loaded"); });
    Clock::UseManual(0.02f);
    Scenes::Load("nowhere");
    Scenes::Load("first");
    Frame::Post([] { heard.push_back("posted"); });
    Run();
    EXPECT_EQ(Heard(), (Lines{"posted", "unloaded", "A wakes", "B wakes", "A on", "B on", "loaded",
                              "A begins", "B begins", "A fixed", "B fixed", "A frame", "B frame", "A late", "B late"}));
    Run();
    EXPECT_EQ(Heard(), (Lines{"A fixed", "B fixed", "A frame", "B frame", "A next frame", "B next frame",
                              "A late", "B late", "A end of frame", "B end of frame"}));
    FindByName("A")->Get<Witness>()->SetEnabled(false);
    Heard();
    Clock::SetScale(0);
    auto load = Scenes::LoadInBackground("second");
    Run();
    EXPECT_EQ(load->Progress(), 1);
    EXPECT_EQ(Scenes::ActiveName(), "first");
    Heard();
    Run();
    EXPECT_EQ(Heard(), (Lines{"B off", "A ends", "B ends", "unloaded", "C wakes", "C on", "loaded",
                              "C begins", "C frame", "C late"}));
    Clock::SetScale(1);

    Scenes::LoadInBackground("second");
    Scenes::Load("first");
    Run(9);
    EXPECT_EQ(Scenes::ActiveName(), "first") << "that was asked for last";
}

TEST_F(ScenesTest, ALongSceneIsReadWhileTheOldOneRuns) {
    std::string objects;
    for (int i = 0; i < 100; ++i) objects += "Object" + std::to_string(i) + "\n";
    Resources::replaced["scenes/first"] = "A";
    Resources::replaced["scenes/long"] = objects;
    Resources::replaced["scenes/wrong"] = objects + "A: NoSuchThing";
    Scenes::Load("first");
    Run();
    auto load = Scenes::LoadInBackground("long");
    for (float before = -1; Scenes::ActiveName() == "first"; Run()) {
        EXPECT_GT(load->Progress(), std::exchange(before, load->Progress()));
        EXPECT_EQ(Scenes::Tops().size(), 1u);
    }
    EXPECT_EQ(Scenes::Tops().size(), 100u);
    Scenes::LoadInBackground("wrong");
    Run(100);
    EXPECT_EQ(Scenes::ActiveName(), "long") << "a wrong one changes nothing";
}

TEST_F(ScenesTest, KeptObjectsStayAndComeFirst) {
    Resources::replaced["scenes/first"] = "Global tag=G: Witness";
    Scenes::Load("first");
    Run();
    auto* kept = FindByName("Global");
    kept->Keep();
    Scenes::Load("first");
    Run();
    EXPECT_EQ(Scenes::Tops().size(), 2u);
    EXPECT_EQ(FindFirst<Witness>()->object, kept);
    kept->endsLast = true;
    Heard();
    Frame::Quit();
    Run();
    auto last = Heard();
    ASSERT_GE(last.size(), 4u);
    last.erase(last.begin(), last.end() - 4);
    EXPECT_EQ(last, (Lines{"Global off", "Global ends", "Global off", "Global ends"}));
    EXPECT_TRUE(Frame::IsOver());
}

TEST_F(ScenesTest, AHundredChangesInTheMiddleOfEverything) {
    Resources::replaced["scenes/busy"] = R"(
Canvas: Canvas
    List size=500,500: Image + ScrollView content=Rows
        Rows size=500,5000
    Press size=1080,1920: Image + Button
    Work: Busy original=Piece button=Press
    Piece hidden: Image + Animator
)";
    for (int i = 0; i < 100; ++i) {
        Scenes::Load("busy");
        Run(1 + i % 4);
        Press({500, 500});
        Frame::Leave();
        Frame::Return();
        Move({500, 900 + float(i)});
        if (i % 3) Release({500, 900});
    }
    ASSERT_EQ(FindAll<Busy>().size(), 1u);
    EXPECT_GT(FindFirst<Busy>()->count, 2);
}

TEST_F(ScenesTest, AnObjectsPropertiesMayStandInAnyOrder) {
    Show(R"(
Canvas: Canvas
    A anchor=top pivot=0,0 at=0,-40 size=80,60
    B size=80,60 at=0,-40 pivot=0,0 anchor=top
)");
    auto &a = *FindByName("A"), &b = *FindByName("B");
    EXPECT_EQ(b.WorldPosition(), a.WorldPosition());
    EXPECT_EQ(b.rectangle->Low(), a.rectangle->Low());
    EXPECT_THROW(Template::Read("A size=80,60 at=0,0 size=90,60"), FormatException);
}

TEST_F(ScenesTest, AFileChangesTheOneThatItUses) {
    Resources::replaced["box"] = R"(
Box: BaseBox width=7
    Inside
        Title
        Go: Button clicks=Box.Close
        Lid: Button
    Outside
        Lid: Button
)";
    Show("Shop use=box: DerivedBox\n    Title layer=5\n    New\n");
    auto* shop = FindByName("Shop");
    ASSERT_EQ(shop->Components().size(), 1u);
    auto* panel = shop->Get<DerivedBox>();
    EXPECT_EQ(panel->width, 7);
    EXPECT_EQ(panel->go, Get<Button>("Go")) << "a reference finds its name";
    EXPECT_FALSE(panel->lid) << "there are two of them";
    EXPECT_EQ(shop->Find("Inside/Title")->layer, 5);
    EXPECT_EQ(shop->ChildCount(), 3);
    panel->go->Click();
    EXPECT_EQ(Heard(), Lines{"closes"});
    EXPECT_THROW(Template::Read("Shop use=box\n    Lid layer=1"), FormatException);
    EXPECT_THROW(Template::Read("Shop use=box\n    Titel layer=1"), FormatException) << "a misspelt Title";
}
