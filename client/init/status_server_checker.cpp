#include "client/init/status_server_checker.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/init/network_controller.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/game_timer.h"
#include "client/ui/lock_panel.h"
#include "client/ui/net_notification_wnd.h"
#include "engine/motion/tween.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr float ServerStatusCheckTime = 0.5f;
constexpr float CheckAliveSocketsTime = 1;
constexpr int TimeWeekConnection = 2200;  // milliseconds: what takes longer is a slow link

void StatusServerChecker::Start() {
    if (TellLogout()) return;
    _isSocketAlive = true;  // whatever the line before this one was
    _clientRpcController->OnRpcError.AddIfMissed(this, &StatusServerChecker::TellLogout);
    _time->OnPingAndServerTime.AddIfMissed(this, &StatusServerChecker::OnPingUpdate);
    _time->OnPingDelay.AddIfMissed(this, &StatusServerChecker::OnPingDelay);
    Component::Stop(_checkServerStatusRoutine);
    _checkServerStatusRoutine = Component::Start(CheckServerStatus());
}

void StatusServerChecker::Stop() {
    Component::Stop(_checkServerStatusRoutine);
    Component::Stop(_checkAliveSocketsRoutine);
    _clientRpcController->OnRpcError.Remove(this, &StatusServerChecker::TellLogout);
    _time->OnPingAndServerTime.Remove(this, &StatusServerChecker::OnPingUpdate);
    _time->OnPingDelay.Remove(this, &StatusServerChecker::OnPingDelay);
}

void StatusServerChecker::ReconnectToServer() { _networkController->ReconnectToServer(); }

Routine StatusServerChecker::CheckServerStatus() {
    while (CheckRpcConnected()) co_await Seconds(ServerStatusCheckTime);
}

// False once there is nothing left to watch.
bool StatusServerChecker::CheckRpcConnected() {
    if (_globalController->isAppPause) return true;
    bool isOpened = _clientRpcController->IsOpened();
    bool isConnected = _globalController->isConnectWithServer;
    if (!isOpened && !_globalController->IsNetworkAvailable()) {
        ReportNoInternet();
        return false;
    }
    // All is well, or the notice of the connection's end is still on its way.
    if (isConnected && (!isOpened || _isSocketAlive)) return true;

    Log::Debug("[StatusServerChecker] isConnectWithServer {0}, isOpened {1}, _isSocketAlive {2}",
               isConnected, isOpened, _isSocketAlive);
    if (!isConnected) {
        HandOver();
        return false;
    }
    Component::Stop(_checkAliveSocketsRoutine);
    _checkAliveSocketsRoutine = Component::Start(CheckAliveSockets());
    return false;
}

void StatusServerChecker::ReportNoInternet() {
    if (!_netNotificationWnd)
        return Log::Warning("[StatusServerChecker][OnRpcConnected] check _isSocketAlive, _netNotificationWnd is null");
    _netNotificationWnd->Show("no_internet", true);
    _clientRpcController->CloseConnection();
    Tween::PauseAll();
    if (_gameTimer) _gameTimer->PauseTimer();
}

// The line is open but the server's clock is silent. Three such seconds in a row, and the line counts as lost.
Routine StatusServerChecker::CheckAliveSockets() {
    for (_countAttemptAlive = 1;; ++_countAttemptAlive) {
        co_await Seconds(CheckAliveSocketsTime);
        if (_isSocketAlive) {
            Component::Stop(_checkServerStatusRoutine);
            _checkServerStatusRoutine = Component::Start(CheckServerStatus());
            co_return;
        }
        Log::Debug("[CheckAliveSockets] _countAttemptAlive {0}", _countAttemptAlive);
        if (_countAttemptAlive == 3) {
            HandOver();
            co_return;
        }
    }
}

// What the player pressed before the next attempt would be lost without a word.
void StatusServerChecker::HandOver() {
    Stop();
    _clientRpcController->CloseConnection();
    auto touches = _lockPanel ? _lockPanel->Hold() : nullptr;
    DoAfterDelay(1, [this, touches] { ReconnectToServer(); });
}

void StatusServerChecker::OnPingUpdate(DateTime, int ping) {
    _isSocketAlive = true;  // however late the answer is
    if (++_countGetPing < 2) return;  // the first one says little
    if (ping <= TimeWeekConnection || _isNetWeakConnection) return;
    _isNetWeakConnection = true;
    _analyticsController->SendAppReconnectionEvent("weak_connection", "window_show");
    DoAfterDelay(3, [this] { _isNetWeakConnection = false; });
}

// False if the server hasn't ended the login. Its word may have come while nobody watched, between two scenes.
bool StatusServerChecker::TellLogout() {
    auto reason = _clientRpcController->logoutReason;
    if (reason.IsNull()) return false;
    Stop();
    _clientRpcController->CloseConnection();
    _netNotificationWnd->ShowLogout(reason);
    return true;
}

}
