#include <gtest/gtest.h>
#include "base/log/log.h"
#include "engine/frame/frame.h"
#include "engine/objects/catalogue.h"
#include "engine/scenes/find.h"
#include "engine/scenes/object_pool.h"
#include "engine/time/clock.h"

using namespace Engine;

namespace {

std::vector<std::string> heard;

// Tells what happens to it.
class Teller : public Component {
public:
    CLASS(Teller, Component)
    FIELDS((String) says, (Link<Teller>) friendly, (bool) hidesItself, (List<Link<SceneObject>>) others)
    CALLS(Ring)
    void Tell(const char* what) { heard.push_back(says.Text() + " " + what); }
    void OnWake() override {
        Tell("wakes");
        if (hidesItself) object->SetActive(false);
    }
    void OnEnabled() override { Tell("on"); }
    void OnBegin() override { Tell("begins"); }
    void OnFixedStep() override {}
    void OnFrame() override { Tell("frame"); }
    void OnLateStep() override { Tell("late"); }
    void OnDisabled() override { Tell("off"); }
    void OnDestroyed() override { Tell("ends"); }
    void Ring() { Tell("rings"); }
    Routine Count(int times) {
        for (int i = 0; i < times; ++i) {
            Tell("counts");
            co_await Seconds(0.2f);
        }
    }
    Routine Outer() {
        co_await Count(2);
        Tell("done");
    }
    Routine Hold(std::shared_ptr<void>) { co_await Seconds(9); }
    Routine Fail() {
        co_await NextFrame();
        throw OperationException("no");
    }
    Routine Careful() {
        try {
            co_await Fail();
        } catch (const OperationException&) {
            Tell("catches");
        }
        co_await Fail();
        Tell("never comes here");
    }
};

class EarlyTeller : public Teller {
public:
    CLASS(EarlyTeller, Teller)
    static constexpr int order = -1;
};

// Ends itself or its object once more while it is ended, and starts what has no time left.
class Eager : public Component {
public:
    CLASS(Eager, Component)
    FIELDS((bool) endsObject, (bool) waits)
    void End() {
        if (endsObject) Destroy(object);
        else Destroy(this);
    }
    Routine Linger() {
        co_await NextFrame();
        heard.push_back("lingers");
    }
    void OnDisabled() override {
        if (!waits) End();
    }
    void OnDestroyed() override {
        heard.push_back("ends");
        Start(Linger());
        for (auto* other : object->GetAll<Eager>()) other->Start(other->Linger());
        if (waits) End();
    }
};

// Leaves something behind when it is switched off.
class Leaver : public Component {
public:
    CLASS(Leaver, Component)
    void OnDisabled() override { object->Add<Teller>(); }
};

// What it holds is let go only when it is freed.
class Holder : public Component {
public:
    CLASS(Holder, Component)
    std::shared_ptr<void> held;
};

Event<int> news;

class NewsListener : public Component {
public:
    CLASS(NewsListener, Component)
    void OnEnabled() override { Hear(news, &NewsListener::OnNews); }
    void OnNews(int number) {
        heard += number;
        if (number == 100) SetEnabled(false);
    }
    static inline int heard;
};

// Fails in every frame, and when it is called.
class Failing : public Component {
public:
    CLASS(Failing, Component)
    FIELDS((Link<Teller>) teller, (Link<Teller>) other)
    CALLS(ReadKey)
    void OnFrame() override { teller->Ring(); }
    void ReadKey() { Map<String, int>()["tank"]; }
};

CLASS_CATALOGUE(LifeTest) {
    Component<Failing>();
    Component<NewsListener>();
    Component<Teller>();
    Component<Eager>();
    Component<Leaver>();
    Component<Holder>();
    Component<EarlyTeller>();
}

class LifeTest : public testing::Test {
protected:
    void SetUp() override {
        Frame::Reset();
        Clock::UseManual(0.1f);
        heard.clear();
    }
    void TearDown() override { Frame::Reset(); }
    static std::vector<std::string> Heard() { return std::exchange(heard, {}); }
    using Lines = std::vector<std::string>;
};

}

TEST_F(LifeTest, OrderOfCallBacks) {
    auto scene = Template::Read(R"(
A: Teller says=a friendly=B
    B: Teller says=b friendly=A others=A|C
    Hidden hidden: Teller says=hidden
C: EarlyTeller says=c
D: Teller says=d hidesItself
)");
    for (auto* top : scene->All().Children()) Scenes::Copy(*top);
    EXPECT_EQ(Heard(), (Lines{"a wakes", "b wakes", "a on", "b on", "c wakes", "c on", "d wakes"}));
    auto* b = FindByName("B");
    EXPECT_EQ(b->Get<Teller>()->friendly, FindByName("A")->Get<Teller>());
    EXPECT_EQ(b->Get<Teller>()->others[0], FindByName("A"));
    Frame::Run();
    EXPECT_EQ(Heard(), (Lines{"c begins", "a begins", "b begins",
                              "c frame", "a frame", "b frame", "c late", "a late", "b late"}));

    Link<SceneObject> link = b;
    Destroy(FindByName("A"));
    EXPECT_EQ(Heard(), (Lines{"a off", "b off"}));
    EXPECT_FALSE(link);
    EXPECT_EQ(FindByName("B"), nullptr);
    Frame::Run();
    EXPECT_EQ(Heard(), (Lines{"c frame", "c late", "a ends", "b ends"}));
}

TEST_F(LifeTest, WhatAppearsInAFrameBeginsBeforeItIsDrawn) {
    Frame::At(Frame::Input, [] { Scenes::Make("Late")->Add<Teller>(); });
    Frame::At(Frame::Draw, [] { heard.push_back("is drawn"); });
    Frame::Run();
    EXPECT_EQ(Heard(), (Lines{" wakes", " on", " begins", "is drawn"}));
}

TEST_F(LifeTest, WhatIsEndedTwiceEndsOnce) {
    for (bool endsObject : {false, true})
        for (bool waits : {false, true})
            for (bool isObject : {false, true}) {
                auto* object = Scenes::Make("Object");
                auto* eager = object->Add<Eager>();
                eager->endsObject = endsObject;
                eager->waits = waits;
                if (isObject) Destroy(object);
                else Destroy(eager);
                Frame::Run();
                EXPECT_EQ(Heard(), Lines{"ends"}) << endsObject << waits << isObject;
                Destroy(FindByName("Object"));
                Frame::Run();
            }
}

TEST_F(LifeTest, WhoHasEndedDoesNothingMoreForOthers) {
    auto* object = Scenes::Make("Object");
    for (int i = 0; i < 2; ++i) object->Add<Eager>()->waits = true;
    Destroy(object);
    for (int i = 0; i < 3; ++i) Frame::Run();
    EXPECT_EQ(Heard(), (Lines{"ends", "ends"}));
}

TEST_F(LifeTest, WhatIsLetGoAtTheVeryEndFindsNobodyAnyMore) {
    auto* object = Scenes::Make("Object");
    auto* holder = object->Add<Holder>();
    Link<Teller> teller = object->Add<Teller>();
    holder->held = std::shared_ptr<void>(nullptr, [=](void*) {
        if (teller) teller->Start(teller->Count(2));
    });
    Destroy(object);
    for (int i = 0; i < 3; ++i) Frame::Run();
    EXPECT_EQ(Heard(), (Lines{" wakes", " on", " off", " ends"}));
}

TEST_F(LifeTest, WhatComesTooLateIsSwitchedOffAsWell) {
    auto* object = Scenes::Make("Object");
    object->Add<Leaver>();
    Destroy(object);
    Frame::Run();
    EXPECT_EQ(Heard(), (Lines{" wakes", " on", " off", " ends"}));
}

TEST_F(LifeTest, AComponentHearsWhileItIsOn) {
    auto* object = Scenes::Make("Object");
    auto* one = object->Add<NewsListener>();
    object->Add<NewsListener>();
    auto heard = [](int number) {
        NewsListener::heard = 0;
        news(number);
        return NewsListener::heard;
    };
    EXPECT_EQ(heard(1), 2);
    EXPECT_EQ(heard(100), 200);
    EXPECT_EQ(heard(1), 0);
    EXPECT_FALSE(news.HasHandlers());
    one->SetEnabled(true);
    EXPECT_EQ(heard(1), 1);
    Destroy(object);
    EXPECT_EQ(heard(1), 0);
}

TEST_F(LifeTest, AFaultSaysWhoseItIsAndIsToldOnce) {
    static std::vector<std::string> lines;
    lines.clear();
    auto keep = [](std::string_view, std::string_view line) { lines.emplace_back(line); };
    auto before = std::exchange(Log::output, +keep);
    auto* object = Scenes::Make("Object");
    auto* failing = object->Add<Failing>();
    failing->other = object->Add<Teller>();
    failing->CallAfter("ReadKey", 0.15f);
    for (int frame = 0; frame < 12; ++frame) Frame::Run();
    Log::output = before;
    auto absent = "OnFrame of Failing at /Object failed: " + std::string(NameOfType<Teller>()) +
                  " is absent; not set: teller";
    EXPECT_EQ(lines, (Lines{absent, "ReadKey of Failing at /Object failed: the map has no key 'tank'",
                            absent + " (10 times by now)"}));
}

TEST_F(LifeTest, WhatARoutineLetsGoAtItsEndMayStartOthers) {
    auto* holder = Scenes::Make("Holder")->Add<Teller>();
    auto* other = Scenes::Make("Other")->Add<Teller>();
    holder->Start(holder->Hold(std::shared_ptr<void>(nullptr, [=](void*) {
        for (int i = 0; i < 100; ++i) other->Start(other->Count(1));
    })));
    holder->Start(holder->Count(2));
    heard.clear();
    holder->StopAllRoutines();
    EXPECT_EQ(std::ranges::count(Heard(), " counts"), 100);
}

TEST_F(LifeTest, RoutinesAndTimedCalls) {
    auto* object = Scenes::Make("Object");
    auto* teller = object->Add<Teller>();
    teller->SetEnabled(false);
    Heard();
    teller->Start(teller->Outer());
    EXPECT_EQ(Heard(), Lines{" counts"});
    Frame::Run();
    EXPECT_TRUE(Heard().empty());
    Frame::Run();
    EXPECT_EQ(Heard(), Lines{" counts"});
    Frame::Run();
    Frame::Run();
    EXPECT_EQ(Heard(), Lines{" done"});

    teller->Start(teller->Careful());
    Frame::Run();
    EXPECT_EQ(Heard(), Lines{" catches"});
    Frame::Run();
    Frame::Run();
    EXPECT_TRUE(Heard().empty());

    teller->CallRepeatedly("Ring", 0.05f, 0.04f);
    object->SetActive(false);
    Frame::Run();
    EXPECT_EQ(Heard(), (Lines{" rings", " rings"}));
    teller->CancelCalls("Ring");
    Frame::Run();
    EXPECT_TRUE(Heard().empty());
}

TEST_F(LifeTest, ThePoolGivesBackWhatItGot) {
    auto original = Template::Read("Shot at=1,2,3: Teller says=shot");
    ObjectPool::Make(&original->Top(), 1);
    auto* first = ObjectPool::Take(original->Top(), Vector3{5, 0, 0});
    EXPECT_EQ(Heard(), (Lines{"shot wakes", "shot on"}));
    ObjectPool::GiveBack(first);
    ObjectPool::GiveBack(first);
    auto* again = ObjectPool::Take(original->Top(), Vector3{6, 0, 0});
    EXPECT_EQ(again, first);
    EXPECT_NE(ObjectPool::Take(original->Top(), Vector3{}), first);
    EXPECT_EQ(again->WorldPosition(), (Vector3{6, 0, 0}));
}

TEST_F(LifeTest, ThePoolMakesCopiesAheadAFewAFrame) {
    auto original = Template::Read("Shot: Teller says=shot");
    auto* lost = Scenes::Make("Lost");
    ObjectPool::Make(lost, 9);
    ObjectPool::Make(&original->Top(), 5);
    auto waiting = [] {
        for (auto* top : Scenes::Tops())
            if (top->name == "ObjectPool") return top->ChildCount();
        return 0;
    };
    EXPECT_EQ(waiting(), 0);
    Frame::Run();
    EXPECT_EQ(waiting(), 2);
    Destroy(lost);
    ObjectPool::Take(original->Top(), Vector3{});  // which is one less to make
    for (int i = 0; i < 10; ++i) Frame::Run();
    EXPECT_EQ(waiting(), 2 + 4);
    ObjectPool::Take(original->Top(), Vector3{});
    EXPECT_EQ(waiting(), 2 + 3);
}

TEST_F(LifeTest, AWrongFileSaysWhereAndWhat) {
    struct Case { const char *text, *fault; } cases[] = {
        {"A: Teler", "text:1: no catalogue.cpp lists a component 'Teler'"},
        {"A\n  B: Teller sais=x", "text:2: Teller has no field 'sais'; it has says, friendly, hidesItself, others"},
        {"A: Teller friendly=Nobody", "text:1: 'Nobody' is not the name of an object in this file"},
        {"A wide=3", "text:1: an object has no 'wide'; "
                     "it has at, angles, scale, size, anchor, pivot, fill, tag, layer, hidden, use"},
        {"A: Teller hidesItself=perhaps", "text:1: 'perhaps' is not yes or no"},
        {"A use=windows/none", "text:1: there is no content/windows/none"},
    };
    for (auto& test : cases) {
        try {
            Template::Read(test.text);
            ADD_FAILURE() << test.text;
        } catch (const FormatException& fault) {
            EXPECT_STREQ(fault.what(), test.fault);
        }
    }
}
