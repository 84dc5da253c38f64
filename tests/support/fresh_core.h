#pragma once
#include <functional>
#include "framework/core.h"
#include "framework/rpc/auth.h"
#include "framework/rpc/time.h"
#include "tests/support/recording_rpc_client.h"

namespace Engine {
class SceneObject;
}

// The server's clock as a test sets it.
struct TestTime : Vantrel::Time {
    Vantrel::DateTime ServerNow() const override { return now; }
    Vantrel::DateTime ClientNow() const override { return now; }
    int64_t Timestamp() const override { return now.UnixSeconds(); }
    Vantrel::DateTime now = Vantrel::DateTime::FromUnixSeconds(1'700'000'000);
};

struct TestAuth : Vantrel::Auth {
    void Login(Vantrel::String) override {}
    Vantrel::String UserId() const override { return "user"; }
    Vantrel::String DeviceId() const override { return "device"; }
    void ReplaceAccessToken(Vantrel::String) override {}
    Vantrel::String AccessToken() const override { return "token"; }
};

// A game of its own for one test: an empty folder to write to, a clock moved by hand, no server. Only the services
// that the test names are started, with those that they need:
//
//     FreshCore game;
//     game.Start<TriggerSystem>();
//     game.Get<TriggerSystem>()->NotifyEventHappened(TriggerEvents::first_chest);
//     game.Frames(1);
//     game.Restart<TriggerSystem>();  // as a new process would, with the same files
//
// Before the start, Mock puts something else in the place of a service, and Content a text in that of a content file.
class FreshCore {
public:
    enum Services { Recording, Real };  // of the server connection
    explicit FreshCore(Services connection = Recording);
    ~FreshCore();

    template <class... Services> void Start() {
        Vantrel::Core::CreateCore({&Engine::typeOf<Vantrel::Core>, &Engine::typeOf<Services>...});
    }
    template <class... Services> void Restart() {
        End();
        Begin();
        Start<Services...>();
    }
    void End();  // the program quits
    template <class T> void Mock(T* instance) { Vantrel::Core::Mock<T>(instance); }
    void Content(const std::string& path, Vantrel::String text);
    template <class T> Vantrel::Injected<T> Get() { return Vantrel::Core::Resolve<T>(); }

    // The line to a server keeps up with the game's time, however busy the machine is.
    void Frames(int count, float seconds = 0.02f);
    void Pass(float seconds) { Frames(int(seconds / 0.02f + 0.5f)); }
    // Lets frames pass until it is so, which another thread or the server may bring about. False if it never happens.
    bool Await(const std::function<bool()>& isSo, float secondsPerFrame = 0.02f);
    void Tap(Vantrel::Vector2 place);  // with a finger
    void Tap(const Engine::SceneObject& object);
    std::string TakeLog();  // what was logged since, a line each: "warning: <b>[Core]</b> Vantrel problem."

    std::string folder;
    RecordingRpcClient rpc;  // its `sent` tells what the services would have told the server
    TestTime time;
    TestAuth auth;

private:
    void Begin();
    const Services connection;
    float sinceAnswer = 0;  // seconds of the game's time since the line has kept up
    void (*usualOutput)(std::string_view, std::string_view);
};
