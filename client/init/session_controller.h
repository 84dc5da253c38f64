#pragma once
#include <optional>
#include "base/values/date_time.h"
#include "client/rpc/profile/login_snapshot.h"
#include "common/base_behaviour.h"
#include "engine/time/stopwatch.h"
#include "framework/injection/reference.h"
#include "framework/rpc/invocation.h"
#include "framework/rpc/login_arguments.h"

namespace Vantrel {
class RpcClientFactory;
class Time;
class TimeClientRpc;
}

namespace Kestrova::Client {

// The way into the game, which its start and a reconnection share: connect, log in, ask for the first data, and fill
// the profile and the tables with it. What each does around that, it says in the operations at the end.
class SessionController : public BaseBehaviour {
public:
    CLASS(SessionController, BaseBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (class ProfileController*) _profileController,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class NetNotificationWnd>) _netNotificationWnd,
        (class LoginTables*) _loginTables,
        (class StringsInitializer*) _stringsInitializer,
        (Time*) _time,
        (TimeClientRpc*) _timeClientRpc,
        (RpcClientFactory*) _rpcClientFactory,
        (class Profile*) _profile)

    void OnWake() override;
    void OnDisabled() override;

protected:
    // One attempt. False, with a notice, when the device has no network.
    bool Connect(int& attempts);
    void AwaitAnswers(float seconds = 7);  // from now on, and while they arrive
    void Disconnect();    // and await nothing more
    void SetTechnicalWork(Ref<SetTechnicalWorkArguments> args = nullptr);  // the server rests
    void LoadInit();      // starts the game again
    virtual void OnPause(bool isPaused);

    // What the server has told since the login
    struct Answers {
        std::optional<DateTime> serverTime;
        Ref<GetProfileServerArgs> profile;
        std::vector<Ref<Invocation>> kept;  // until the new profile is there
        std::vector<std::string_view> Missing() const;
    } answers;

    bool isBlocked = false;  // only a new start helps: the server rests, wants a newer client, or has logged him out

private:
    virtual void Connected(bool isConnect) = 0;  // or it failed; the login is on its way
    virtual void HandleAnswers() = 0;            // the profile and the tables are filled
    virtual void MissAnswers() = 0;              // they didn't come in time; the connection is closed

    void OnServerConnected(bool isConnect);
    void Login();
    void ListenToServer(bool isOn);
    void SetServerVersion(Ref<SetServerVersionArguments> args);
    void CheckLogout();
    void NeedUpdate();
    void Logged(String userId);
    void GetServerTime(DateTime now, int) { Take(answers.serverTime, now); }
    void GetProfileServer(Ref<GetProfileServerArgs> args) { Take(answers.profile, args); }
    template <class Place, class Answer> void Take(Place& place, const Answer& answer) {
        place = answer;
        HandleIfComplete();
    }
    bool Keep(const Ref<Invocation>& call);
    void HandleIfComplete() { if (answers.Missing().empty()) HandlingResponses(); }
    void HandlingResponses();
    void DelayCheckResponses();

    Stopwatch stopwatch;  // from the attempt to its result
    RoutineHandle watchdog = 0;
};

}
