#include "framework/core.h"
#include "base/files/safe_file.h"
#include "base/values/make_tables.h"
#include "engine/frame/frame.h"
#include "engine/scenes/scenes.h"
#include "framework/assets/asset_bundle_loader.h"
#include "framework/injection/catalogue.h"
#include "framework/rpc/rpc_client_factory.h"
#include "framework/vantrel_behaviour.h"
#include "server/archive.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client::CoreTest {

using Lines = std::vector<std::string>;
Lines journal;
Lines TakeJournal() { return std::exchange(journal, {}); }

struct Panel;
struct Alarm { virtual ~Alarm() = default; };

// These two need each other.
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
struct Mine : Object, Alarm {
    CLASS(Mine, Object)
};
struct Minefield : Object, IDependent {
    CLASS(Minefield, Object)
    NEEDS((Mine*) mine, (CoreTest::Alarm*, "mine") other)
    void OnInjected() override {}
};
struct Search : Object {
    CLASS(Search, Object)
    NEEDS((Lost*) lost)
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

struct Counter { int count = 0; };
struct Notes : Object, Counter {
    CLASS(Notes, Object)
};
struct Nameplate : VantrelBehaviour {
    CLASS(Nameplate, VantrelBehaviour)
};

MESSAGE(Maps, (int) count);
RECORD_TABLES(Maps)

struct Callee : ClientRpc {
    const HandlerTable& Handlers() const override { return none; }
    HandlerTable none;
};
struct OldCallee : Object, Callee { CLASS(OldCallee, Object) };
struct NewCallee : Object, Callee { CLASS(NewCallee, Object) };

CATALOGUE(CoreTest) {
    Singleton<Early>();
    Singleton<Broken>();
    Singleton<Lost>();
    Singleton<Late, Late, CoreTest::Alarm>();
    Singleton<OldCallee>("callee");
    Singleton<NewCallee>("callee");
    Each<Mine>();
    Each<Mine, CoreTest::Alarm>().name = "mine";
    Each<Minefield>();
    Each<Search>();
    SceneObject<Panel>();
    SceneObject<Nameplate>("/Gate/*");
    SceneSingleton<Notes, Notes, Counter>();
    Asset<Maps>("maps.json").bundle = "maps";
    SceneAsset<Maps>("maps.json").bundle = "maps";
    EachAsset<Maps>("maps.json").name = "each";
}

struct Listener : IUpdateListener {
    Listener(std::string name, std::function<void()> onUpdate = [] {}) : name(name), onUpdate(onUpdate) {}
    void Update() override {
        journal.push_back(name);
        onUpdate();
    }
    std::string name;
    std::function<void()> onUpdate;
};

TEST(Core, StartsWithTheFirstComponentThatWakes) {
    FreshCore game;
    TakeJournal();  // of other tests that started everything
    Scenes::Make("panel")->Add<Panel>();
    EXPECT_EQ(TakeJournal(), (Lines{"Early made", "Late made", "Late injected", "Early injected", "started",
                                    "Panel injected", "Panel awake"}));
    Scenes::Make("panel")->Add<Panel>();
    EXPECT_EQ(TakeJournal(), (Lines{"Panel injected", "Panel awake"}));

    // Only the two services that can't be made were complained of.
    auto log = game.TakeLog();
    EXPECT_EQ(log.substr(0, log.find("debug: ")),
              "error: <b>[Injectables]</b> Exception during creating singleton.\nException: this one never works\n"
              "error: <b>[Injectables]</b> Exception during creating singleton.\nException: "
              "Can't resolve field \"nothing\" of class \"Kestrova::Client::CoreTest::Lost\"\n"
              "Can't resolve type \"int\" with name null\n");
    EXPECT_EQ(log.find("error: ", log.find("debug: ")), std::string::npos);
}

TEST(Core, StartsOneServiceAFrameWhenAsked) {
    FreshCore game;
    TakeJournal();
    bool isComplete = false;
    Core::CreateCoreAsync([&] { isComplete = true; });
    EXPECT_EQ(std::count(journal.begin(), journal.end(), "started"), 0);
    game.Frames(200);
    EXPECT_TRUE(isComplete);
    EXPECT_EQ(TakeJournal().back(), "started");
}

TEST(Core, LeavesItsServicesToTheObjectsOfARunningScene) {
    FreshCore game;
    game.Start<Early>();
    auto* panel = Scenes::Make("panel")->Add<Panel>();
    Core::Destroy();
    EXPECT_FALSE(Core::HasInstance());
    EXPECT_EQ(panel->early->late->early, panel->early);
    EXPECT_TRUE(panel->early->core->config);
}

TEST(Core, ReadsItsConfigurationAnewUnderAnotherName) {
    FreshCore game;
    game.Content("other.json", R"({"Version": {"currentVersion": "other"}})");
    EXPECT_NE(Core::Configuration()->Version->currentVersion, "other");
    Core::SetConfigName("other");
    EXPECT_EQ(Core::Configuration()->Version->currentVersion, "other");
    Core::SetConfigName("config");
}

TEST(Core, CallsItsListenersFromTheLastToTheFirst) {
    FreshCore game;
    game.Start<>();
    auto* core = game.Get<Core>();
    Listener first("first"), second("second"), third("third", [&] {
        core->RemoveListener(&third);
        core->RemoveListener(&first);
        core->nextUpdate.Add([] { throw OperationException("one that fails keeps back nothing else"); });
        core->nextUpdate.Add([core] {
            journal.push_back("next");
            core->nextUpdate.Add([] { journal.push_back("after next"); });
        });
    });
    for (auto* listener : {&first, &second, &third, &first}) core->AddListener(listener);
    TakeJournal();
    game.Frames(1);
    EXPECT_EQ(TakeJournal(), (Lines{"third", "second"}));
    game.Frames(1);
    EXPECT_EQ(TakeJournal(), (Lines{"next", "second"}));
    game.Frames(1);
    EXPECT_EQ(TakeJournal(), (Lines{"after next", "second"}));
    auto* object = FindByName("vantrelCoreObject");
    object->SetActive(false);
    object->SetActive(true);
    game.Frames(1);
    EXPECT_EQ(TakeJournal(), Lines());  // it is done for good
    core->RemoveListener(&second);
}

#ifdef __SANITIZE_ADDRESS__
extern "C" int __sanitizer_install_malloc_and_free_hooks(
    void (*onAllocation)(const volatile void*, size_t), void (*onRelease)(const volatile void*));

TEST(Core, AllocatesNothingAFrame) {
    FreshCore game;
    game.Start<>();
    auto* core = game.Get<Core>();
    struct Idle : IUpdateListener { void Update() override {} } idle;
    core->AddListener(&idle);
    core->WatchForReadiness([] { return true; });
    core->Update();
    static int allocations;
    __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { ++allocations; },
                                              [](const volatile void*) {});
    int before = allocations;
    core->Update();
    EXPECT_EQ(allocations - before, 0);
    core->RemoveListener(&idle);
}
#endif

TEST(Core, WaitsUntilAllIsReady) {
    FreshCore game;
    game.Start<>();
    auto* core = game.Get<Core>();
    bool isReady = false;
    int checks = 0, raised = 0;
    core->WatchForReadiness([&] { return isReady; });
    core->WatchForReadiness([&] { return ++checks; });
    core->onReady.Add([&] { ++raised; });
    game.TakeLog();
    game.Frames(2);
    EXPECT_EQ(checks, 2);  // also while an earlier one fails
    EXPECT_EQ(raised, 0);
    for (bool now : {true, false, true}) {
        isReady = now;
        game.Frames(2);
    }
    EXPECT_EQ(raised, 1);
    EXPECT_EQ(game.TakeLog(), "warning: <b>[Core]</b> Vantrel problem.\n"
                              "warning: <b>[Core]</b> Vantrel problem fixed.\n");
    core->RestartCore();
    game.Frames(1);
    EXPECT_EQ(raised, 2);
}

TEST(Core, TellsOfPausesAndOfTheFocusGained) {
    FreshCore game;
    game.Start<>();
    auto* core = game.Get<Core>();
    core->onApplicationPauseLate.Add([] { journal.push_back("late"); });
    core->onApplicationPause.Add([](bool isPaused) { journal.push_back(isPaused ? "pause" : "resume"); });
    core->onApplicationFocus.Add([] { journal.push_back("focus"); });
    core->onApplicationQuit.Add([] { journal.push_back("quit"); });
    TakeJournal();
    Frame::Leave();
    Frame::Return();
    Frame::Quit();
    EXPECT_EQ(TakeJournal(), (Lines{"pause", "late", "resume", "late", "focus", "quit"}));
}

TEST(Container, GivesEachServiceAsItIsKnown) {
    FreshCore game;
    game.Start<OldCallee, NewCallee>();
    auto& container = Core::DiContainer();
    EXPECT_EQ(container.Resolve<CoreTest::Alarm>(), container.Resolve<Late>());
    EXPECT_NE(container.Resolve<Mine>(), container.Resolve<Mine>());
    EXPECT_TRUE(dynamic_cast<Mine*>(container.Resolve<Minefield>()->other));
    EXPECT_THROW(container.Resolve<Late>(""), ContainerException);  // an empty name is a name
    EXPECT_EQ(game.Get<RpcClientFactory>()->components["callee"], container.Resolve<NewCallee>());
    int one = 1, two = 2;
    container.RegisterInstance(&one, "n").RegisterInstance(&two, "n");
    EXPECT_EQ(container.Resolve<int>("n"), &two);
    EXPECT_THROW(container.Mock(&one), OperationException);
}

TEST(Container, AsksMocksFirst) {
    Container container;
    Late late;
    container.Mock<CoreTest::Alarm>(&late);
    container.Mock<CoreTest::Alarm, Mine>("new");
    EXPECT_THROW(container.Mock<CoreTest::Alarm>(&late, "new"), OperationException);
    container.RegisterType<Mine, CoreTest::Alarm>().RegisterType<Mine, CoreTest::Alarm>("other");
    EXPECT_EQ(container.Resolve<CoreTest::Alarm>(), &late);
    EXPECT_NE(container.Resolve<CoreTest::Alarm>("new"), container.Resolve<CoreTest::Alarm>("new"));
    EXPECT_TRUE(container.TryGetProvider({&typeOf<CoreTest::Alarm>, "other"}));
    EXPECT_FALSE(container.TryGetMock({&typeOf<CoreTest::Alarm>, "other"}));
}

TEST(Container, FillsAFieldAFrameWhenAsked) {
    Container container;
    container.RegisterType<Mine>().RegisterType<Mine, CoreTest::Alarm>("mine").RegisterType<Minefield>();
    Minefield field;
    Container::Owed owed;
    auto filling = container.BuildUpAsync(field, owed);
    EXPECT_TRUE(filling.Step());
    EXPECT_TRUE(field.mine && !field.other);
    while (filling.Step()) {}
    EXPECT_TRUE(field.other);
    Object* made = nullptr;
    container.ResolveAsync([&](Object* object) { made = object; }, &typeOf<Minefield>, owed).Step();
    EXPECT_EQ(owed, (Container::Owed{&field, dynamic_cast<IDependent*>(made)}));
}

TEST(Container, SaysWhatIsMissingAndWhoNeedsIt) {
    Container container;
    container.RegisterType<Lost>().RegisterType<Mine, CoreTest::Alarm>();
    try {
        Search search;
        container.BuildUpObject(search);
        FAIL();
    } catch (const ContainerException& failure) {
        EXPECT_EQ(failure.message, "Can't resolve field \"lost\" of class \"Kestrova::Client::CoreTest::Search\"");
        EXPECT_EQ(failure.inner->inner->message, "Can't resolve type \"int\" with name null");
    }
}

TEST(Assets, AreReadFromTheGamesContentOrElseFromABundle) {
    FreshCore game;
    game.Start<>();
    auto complaint = [](auto resolve) -> std::string {
        try {
            resolve();
        } catch (const ContainerException& failure) {
            return failure.what();
        }
        return "";
    };
    auto ofScene = game.Get<Reference<Maps>>();
    const std::string type = "Kestrova::Client::CoreTest::Maps";
    EXPECT_EQ(complaint([&] { game.Get<Maps>(); }),
              "Can't find asset of type \"" + type + "\" at resource path \"maps.json\" from bundle \"maps\"");
    EXPECT_EQ(complaint([&] { ofScene.Value(); }),
              "Can't load asset of type \"" + type + "\" by path \"maps.json\" from bundle \"maps\"");
    EXPECT_EQ(complaint([&] { Core::DiContainer().Resolve<Maps>("each"); }),
              "Can't load asset of type " + type + ": \"maps.json\"");
    EXPECT_FALSE(ofScene);  // until the next scene

    ReplaceFile(game.folder + "/maps", Server::Archive({{"assets/resources/maps.json", R"({"count": 1})"}}));
    Core::AssetBundleLoader().LoadAssetBundleFromFile("maps", game.folder + "/maps", [](bool) {});
    game.Frames(2);
    EXPECT_EQ(game.Get<Maps>()->count, 1);
    game.Content("maps.json", R"({"count": 2})");
    EXPECT_EQ(game.Get<Maps>()->count, 1);  // it stays
    ofScene.ResetValue();
    EXPECT_EQ(ofScene->count, 2);
    EXPECT_NE(Core::DiContainer().Resolve<Maps>("each"), Core::DiContainer().Resolve<Maps>("each"));
}

TEST(Reference, SeeksItsTargetOnceAScene) {
    FreshCore game;
    game.Start<Early>();
    auto& panel = game.Get<Early>()->panel;
    EXPECT_FALSE(panel);
    auto* object = Scenes::Make("panel");
    object->Add<Panel>();
    EXPECT_FALSE(panel);  // the miss is remembered
    game.Content("scenes/next", "Panel: Panel\nOther: Panel");
    Scenes::Load("next");
    game.Frames(1);
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->object->name, "Panel");
    Destroy(panel->object);
    EXPECT_FALSE(panel);
    EXPECT_THROW(panel->BuildUp(), NullException);
}

TEST(Reference, MayLeadToAPlaceOrToAnObjectForEachScene) {
    FreshCore game;
    game.Start<>();
    auto plate = game.Get<Reference<Nameplate>>();
    auto notes = game.Get<Reference<Notes>>();
    auto gate = SceneObjectReference<SceneObject>("Gate");
    EXPECT_FALSE(plate);
    notes->count = 1;
    EXPECT_EQ(game.Get<Reference<Counter>>()->count, 1);
    game.Content("scenes/next", "Door\n    Plate: Nameplate\nGate\n    Plate: Nameplate");
    Scenes::Load("next");
    game.Frames(1);
    EXPECT_EQ(plate->object->Path(), "/Gate/Plate");
    EXPECT_EQ(gate.Value(), plate->object->Parent());
    EXPECT_EQ(notes->count, 0);
}

}
