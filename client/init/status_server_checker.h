#pragma once
#include "base/values/date_time.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

// Watches the connection in the menu and in battles. A lost one it closes and leaves to the NetworkController; when the
// device has no network, or the server has logged the player out, it says so. After each of these it rests until it is
// started again. Whoever closes the connection on purpose stops it first.
class StatusServerChecker : public BaseBehaviour {
public:
    CLASS(StatusServerChecker, BaseBehaviour)
    NEEDS(
        (class GlobalController*) _globalController,
        (Reference<class NetNotificationWnd>) _netNotificationWnd,
        (Time*) _time,
        (Reference<class GameTimer>) _gameTimer,
        (Reference<class LockPanel>) _lockPanel,
        (class ClientRpcController*) _clientRpcController,
        (class AnalyticsController*) _analyticsController,
        (Reference<class NetworkController>) _networkController)

    void Start();
    void Stop();
    void ReconnectToServer();
    void HandOver();  // the line counts as lost

    void OnWake() override { BuildUp(); }
    void OnBegin() override { Start(); }
    void OnDisabled() override { Stop(); }

private:
    Routine CheckServerStatus();
    bool CheckRpcConnected();
    void ReportNoInternet();
    Routine CheckAliveSockets();

    void OnPingUpdate(DateTime serverTime, int ping);
    void OnPingDelay(bool isAlive) { _isSocketAlive = isAlive; }
    bool TellLogout();

    bool _isSocketAlive = true;         // the server's clock answers in time
    int _countAttemptAlive = 0;         // looks in a row that found it silent
    int _countGetPing = 0;
    bool _isNetWeakConnection = false;  // reported in the last 3 seconds
    RoutineHandle _checkServerStatusRoutine = 0;
    RoutineHandle _checkAliveSocketsRoutine = 0;
};

}
