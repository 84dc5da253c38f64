#include "client/init/init_scene_controller.h"
#include <algorithm>
#include "base/log/log.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/restore_controller.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/display_resolution_controller.h"
#include "client/common/global_controller.h"
#include "client/common/global_scene_object.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/init/deck_needs.h"
#include "client/init/facebook_handler.h"
#include "client/init/loading_bar.h"
#include "client/init/login_tables.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/ui/net_notification_wnd.h"
#include "client/ui/progress_bar_hint.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "engine/input/fingers.h"
#include "engine/objects/life.h"
#include "engine/outside/device.h"
#include "engine/time/routines.h"
#include "framework/config/config.h"
#include "framework/rpc/time_client_rpc.h"

namespace Kestrova::Client {

using Bool = TriggerBoolParameters;

constexpr float HalfOfBar = 50;  // what it fills by itself; loading the next scene fills the rest
constexpr float TimeForLogin = 3.5f;
constexpr float TimeBeforeRetry = 2;
constexpr int SilentRetries = 3;

void InitSceneController::OnWake() {
    SessionController::OnWake();
    _globalController->isAppPause = false;
    hint->ShowLoading();
}

void InitSceneController::OnBegin() {
    ThisDevice::LimitFrames(60);
    ThisDevice::NeverSleep();
    Fingers::hasMany = false;
    _globalController->Reset();
    _profileController->CheckTriggers();
    if (!IsPrivacyPolicyAccept()) return;
    StartConnectToServer();
    _facebookHandler->FbStart();
}

bool InitSceneController::IsPrivacyPolicyAccept() {
    _triggerSystem->SetBoolParameter(Bool::is_tutorial_start, true);
    _triggerSystem->SetBoolParameter(Bool::is_privacy_policy_start, true);
    auto isAccepted = _triggerSystem->GetBoolValue(Bool::is_privacy_policy_end);
    if (!isAccepted) Log::Error("[InitSceneController] Bool variable 'is_privacy_policy_end' not found!");
    return isAccepted.value_or(false);
}

void InitSceneController::StartConnectToServer() {
    countReloadScene = 0;
    logo->opacity = 1;
    TryConnectToServer();
    hint->ShowHint();
}

// Our own servers are known by their kind, any other by its address.
static String ServerName(const std::string& url) {
    auto parts = "/" + url + "/";
    std::ranges::replace(parts, '.', '/');
    if (parts.find("/com/") == parts.npos) return url;
    auto has = [&](const char* kind) { return url.find(kind) != std::string::npos; };
    return has("dev") ? "DEV" : has("stage") ? "STAGE" : has("prod") ? "PROD" : "QA";
}

void InitSceneController::TryConnectToServer() {
    Log::Debug("[TryConnectToServer] init");
    serverInfo->text = "ver. " + _config->Version->currentVersion + "\nServer: " +
                       ServerName(_config->MainWsRpcClient->url);
    _clientRpcController->OnWsServicesMessages.AddIfMissed(this, &InitSceneController::WsServicesMessages);
    if (!Connect(_globalController->countConnectionInSession)) return;
    bar->object->SetActive(true);
    isConnect = false;
    Stop(progress);
    progress = Start(ShowFakeProgress());
}

void InitSceneController::WsServicesMessages(String message) {
    if (message != "TechWorkActive") return;
    SetTechnicalWork();
    Disconnect();
}

Routine InitSceneController::ShowFakeProgress() {
    loadProgress = 0;
    while (loadProgress < HalfOfBar) {
        bar->SetProgressBar(loadProgress += 2);
        co_await Seconds(0.05f);
    }
    co_await Seconds(1);
    // A connection that is still being opened counts as failed; should it open after all, it is used.
    if (!isConnect) ShowMessageError();
    else StartSwitchScene();
}

void InitSceneController::Connected(bool isOpen) {
    isConnect = isOpen;
    if (!isOpen) return ShowMessageError();
    Stop(retry);
    if (_netNotificationWnd->isShowing) _netNotificationWnd->Hide();
    loginCheck = Start(_timeClientRpc->GiveUpAfter(TimeForLogin, [this] { CheckLoginOnServer(); }));
}

void InitSceneController::CheckLoginOnServer() {
    if (_clientRpcController->isLogin && _clientRpcController->IsOpened()) return;
    if (isBlocked) return;
    Disconnect();
    isConnect = false;
    ShowMessageError();
}

// A failure waits until the bar has come to its half.
void InitSceneController::ShowMessageError() {
    if (loadProgress < HalfOfBar || Routines::IsRunning(retry) || isBlocked) return;
    if (countReloadScene < SilentRetries) return RetryLater();
    _netNotificationWnd->Show("error_host_unreachable", true);
    _netNotificationWnd->SetListener([this] { ReconnectToServer(); });
}

void InitSceneController::RetryLater() {
    retry = DoAfterDelay(TimeBeforeRetry, [this] { ReconnectToServer(); });
}

void InitSceneController::ReconnectToServer() {
    Log::Debug("[InitSceneController][ReconnectToServer]");
    Stop(loginCheck);
    Disconnect();
    ++countReloadScene;
    if (!isBlocked) TryConnectToServer();
}

void InitSceneController::MissAnswers() {
    if (countReloadScene < SilentRetries) RetryLater();
    else DoAfterDelay(TimeBeforeRetry, [this] { LoadInit(); });
}

void InitSceneController::HandleAnswers() {
    _loginTables->FillOnce(*answers.profile);
    Life::Guard("The report of the session's start", [this] { BeginSession(); });
    auto battle = std::exchange(RestoreController::isMatchGone, false) ? nullptr : answers.profile->lastBattle;
    _globalController->isRestoreMode = bool(battle);
    if (battle) {
        _analyticsController->SendAppReconnectionEvent("restore_battle", "restore_start");
        ArenaLoader::arenaName = battle->arenaName;
        ArenaLoader::arenaSide = battle->arenaUserId ? BattleInfo::ArenaSide::Back : BattleInfo::ArenaSide::Front;
    }
    isGetData = true;
    StartSwitchScene();
}

void InitSceneController::BeginSession() {
    auto& player = *_profileController;
    _notificationController->Check();
    if (std::abs(answers.serverTime->UnixSeconds() - player.GetLastAnalyticTime()) > 60)
        player.SetSessionNumber(player.GetSessionNumber() + 1);
    _analyticsController->SendAppStartEvent();
    Life::Guard("The report of the deck's needs", [this] { _deckNeeds->SendNeedAnalytics(); });
    if (!std::exchange(GlobalSceneObject::isInitGame, true) && player.playerData->isFirstRun) {
        _analyticsController->SendAppInitEvent();
        player.SetFirstRun(false);
        int ammo = player.profileData->ammo, dogTags = player.profileData->dogTags;
        _analyticsController->SendReceiptCurrency("soft", "begin_game", ammo, ammo);
        _analyticsController->SendReceiptCurrency("hard", "begin_game", dogTags, dogTags);
    }
    _analyticsController->SetUserID(player.profileData->serverUserId);
    _analyticsController->SetUserName(player.profileData->name);
    _analyticsController->SendServerName();
}

// Once the data is there and the bar has come to its half.
void InitSceneController::StartSwitchScene() {
    if (!isGetData || loadProgress < HalfOfBar || isBlocked || std::exchange(isSwitchScene, true)) return;
    String next = NextScene();
    _globalController->SetSceneLoadName(next);
    bar->LoadScene(next);
}

String InitSceneController::NextScene() {
    if (_globalController->isRestoreMode) return "arena";
    if (_triggerSystem->GetBoolValue(Bool::is_completed_step_0).value_or(true)) return "main_menu";
    ArenaLoader::isWithBot = true;
    return "arena_tutorial";
}

}
