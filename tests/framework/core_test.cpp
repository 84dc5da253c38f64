#include "framework/core.h"
#include "engine/frame/frame.h"
#include "engine/scenes/scenes.h"
#include "framework/injection/catalogue.h"
#include "framework/vantrel_behaviour.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client::CoreTest {

std::vector<std::string> journal;

struct Panel;
struct Alarm { virtual ~Alarm() = default; };

// Both need each other.
struct Late;
struct Early : Object, IDependent {
    CLASS(Early, Object)
    NEEDS((Late*) late, (Core*) core, (Reference<Panel>) panel)
    Early() { journal.push_back("Early made"); }
    void OnInjected() override {
        journal.push_back("Early injected");
        core->onStart.Add(this, &Early::OnStart);
    }
    void OnStart() { journal.push_back("started"); }
};
struct Late : Object, IDependent, Alarm {
    CLASS(Late, Object)
    NEEDS((Early*) early)
    Late() { journal.push_back("Late made"); }
    void OnInjected() override { journal.push_back(early->late == this ? "Late injected" : "a field is empty"); }
};
struct Broken : Object {
    CLASS(Broken, Object)
    Broken() { throw OperationException("this one never works"); }
};
struct Lost : Object, IDependent {
    CLASS(Lost, Object)
    NEEDS((CoreTest::Alarm*) alarm, (int*) nothing)
    void OnInjected() override { journal.push_back("Lost injected"); }
};
struct Mine : Object {
    CLASS(Mine, Object)
};

struct Panel : VantrelBehaviour, IDependent {
    CLASS(Panel, VantrelBehaviour)
    NEEDS((Early*) early)
    void OnWake() override {
        BuildUp();
        journal.push_back("Panel awake");
    }
    void OnInjected() override { journal.push_back("Panel injected"); }
};

CATALOGUE(CoreTest) {
    Singleton<Early>();
    Singleton<Broken>();
    Singleton<Lost>();
    Singleton<Late, Late, CoreTest::Alarm>();
    Each<Mine>();
    SceneObject<Panel>();
}

struct Listener : IUpdateListener {
    Listener(std::string name) : name(name) {}
    void Update() override {
        journal.push_back(name);
        if (onUpdate) onUpdate();
    }
    std::string name;
    std::function<void()> onUpdate;
};

std::vector<std::string> TakeJournal() { return std::exchange(journal, {}); }
using Lines = std::vector<std::string>;

TEST(Core, StartsWithTheFirstComponentThatWakes) {
    FreshCore game;
    TakeJournal();
    Scenes::Make("panel")->Add<Panel>();
    EXPECT_EQ(TakeJournal(), (Lines{"Early made", "Late made", "Late injected", "Early injected", "started",
                                    "Panel injected", "Panel awake"}));
    Scenes::Make("panel")->Add<Panel>();
    EXPECT_EQ(TakeJournal(), (Lines{"Panel injected", "Panel awake"}));
}

}
