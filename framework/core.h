#pragma once
#include <functional>
#include <vector>
#include "base/values/event.h"
#include "base/values/list.h"
#include "base/values/mortal.h"
#include "engine/time/routine.h"
#include "framework/config/config.h"
#include "framework/injection/container.h"
#include "framework/injection/dependent.h"

namespace Vantrel {

class CoreObject;

// Wants to be called once per frame.
class IUpdateListener {
public:
    virtual ~IUpdateListener() = default;
    virtual void Update() = 0;
};

// The spine on which every service stands. The first BuildUp or Resolve, usually by the first component that wakes,
// creates it: the configuration is read, all services are made and filled, each hears OnInjected, and onStart follows.
// From then on it calls its listeners each frame, and raises onReady once all that the game waits for is there.
class Core : public IUpdateListener {
public:
    // Fills the fields that the object's class lists under NEEDS.
    static void BuildUp(Object& object);
    template <class T> static Injected<T> Resolve() {
        Init();
        return DiContainer().Resolve<T>();
    }
    // Gives services what was made by hand.
    template <class T> static void RegisterInstance(T* instance, String name = {}) {
        DiContainer().RegisterInstance(instance, name);
    }
    // Stands in for a service. Has to come before the core is created.
    template <class T> static void Mock(T* instance, String name = {}) { DiContainer().Mock<T>(instance, name); }
    template <class T, class Mocking> static void Mock(String name = {}) { DiContainer().Mock<T, Mocking>(name); }

    static void Init();
    static bool HasInstance() { return instance != nullptr; }
    // Starts only these services and what they need, instead of all.
    static void CreateCore(const std::vector<const Type*>& services);
    // The same as the first BuildUp, but with one service a frame.
    static void CreateCoreAsync(std::function<void()> onComplete);
    // The next BuildUp makes new services. Objects of a running scene may go on with the old ones, which end only with
    // the program.
    static void Destroy();
    static void StopAndDestroyStorageIfYouWant(bool removeStorage);

    static Container& DiContainer();
    static std::unique_ptr<Container> SetDiContainer(std::unique_ptr<Container> next);  // gives the one before
    static class AssetBundleLoader& AssetBundleLoader();
    static Ref<Config> Configuration();  // read once; can be had before the core is there
    static const String& ConfigName() { return configName; }
    static void SetConfigName(String config);  // for the next core
    static inline bool isPlayMode = true;  // tools of an editor have no services

    Event<> onStart;                 // all services are there
    Event<> onReady;                 // every readiness check passes, for the first time since the start
    Event<> onStop;
    Event<> onDestroy;               // the last moment to write what has to last
    Event<bool> onApplicationPause;  // or resumed
    Event<> onApplicationPauseLate;  // follows each of these
    Event<> onApplicationFocus;      // only when it is gained
    Event<> onApplicationQuit;
    Event<> onSceneLoaded;
    Event<> nextUpdate;              // called once each, in the next frame; any thread may add to it

    // The one added last is called first. Adding one twice changes nothing.
    void AddListener(IUpdateListener* listener);
    void RemoveListener(IUpdateListener* listener);
    void WatchForReadiness(std::function<bool()> isReady);
    bool IsAllReady() const;
    void Update() override;

    // Routines that go on when the scene changes.
    RoutineHandle StartRoutine(Routine routine);
    void StopRoutine(RoutineHandle routine);

    void RestartCore() { isStarted = false; }  // awaits readiness again
    void StopCore();

    Ref<Config> config;

private:
    static void Construct();
    static inline String configName = "config";
    static inline Core* instance = nullptr;

    std::vector<IUpdateListener*> listeners;
    std::vector<std::function<bool()>> readinessCheckers;
    Link<CoreObject> object;
    bool isStarted = false;
    bool hasProblem = false;
};

}
