#include "client/init/network_controller.h"
#include "base/log/log.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/restore_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/global_scene_object.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/init/status_server_checker.h"
#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/mainmenu/main_menu_scene_controller.h"
#include "client/mainmenu/menu_battles.h"
#include "client/offers/menu_offers.h"
#include "client/ui/net_notification_wnd.h"
#include "client/ui/waiting_window.h"
#include "engine/objects/life.h"
#include "engine/scenes/scenes.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr float TimeToOpen = 12;  // seconds, which a weak line may need each time

void NetworkController::ReconnectToServer() {
    Log::Debug("[NetworkController][ReconnectToServer] isTryConnectToServer {0}", bool(cover));
    if (cover) return;
    cover = _waitingWindow->Cover();
    countAttemptConnect = 0;
    ReleaseTouch();
    TryConnectToServer();
}

// A card or an order in the player's hand would miss the end of its drag.
void NetworkController::ReleaseTouch() {
    if (_bottomPanelView && _bottomPanelView->takenCard) _bottomPanelView->UnChooseCard();
    if (_squadsController) _squadsController->EndOrders();
}

void NetworkController::TryConnectToServer() {
    ++countAttemptConnect;
    if (Connect(_globalController->countReconnectionInSession)) return AwaitAnswers(TimeToOpen);
    cover = nullptr;
    _analyticsController->SendBackgroundReconnection(false);
}

void NetworkController::Connected(bool isConnect) {
    isConnect ? AwaitAnswers() : GiveUp();
}

void NetworkController::GiveUp() {
    Disconnect();
    cover = nullptr;
    _netNotificationWnd->Show("error_host_unreachable", true);
    _analyticsController->SendBackgroundReconnection(false);
}

void NetworkController::MissAnswers() {
    if (countAttemptConnect < 4) return void(DoAfterDelay(2, [this] { TryConnectToServer(); }));
    Log::Debug("[NetworkController][DelayCheckResponses] No answer to {0} attempts", countAttemptConnect);
    GiveUp();
}

void NetworkController::HandleAnswers() {
    cover = nullptr;
    _statusServerChecker->Start();
    TryChangeSessionNumber();
    _notificationController->CheckPlayerNotInGameLong();  // the program may run for days
    _analyticsController->SendBackgroundReconnection(true);

    // A lesson goes on: the server knows nothing of it, though perhaps of a match that the player has left.
    if (_tutorialArenaLoader) {
        _globalController->isMainTutorialActive = true;  // the new profile only knows the player's name
        return;
    }
    // A battle that has its result is over for the server. The player sees it, and its button leads into the menu.
    if (_arenaLoader && !_arenaLoader->isLoadNavmesh) return;
    // What the server knows of a battle has to fit the scene; else the game starts again.
    bool isInMenu = Scenes::ActiveName() == "main_menu";
    auto battle = answers.profile->lastBattle;
    if (isInMenu == bool(battle)) return RestartFromInit();
    if (battle) {
        Log::Debug("[NetworkController][HandlingResponses] Restore in battle {0}", battle->arenaName);
        _globalController->isRestoreMode = true;
        _restoreController->GetRestoreMatchDataInBattle();
    } else {
        Log::Debug("[NetworkController][HandlingResponses] Restore in menu");
        _menuBattles->CloseSearchMatch();  // or the player might wait for a match that nobody seeks
        // What was asked for when the line broke may have happened.
        Life::Guard("The new profile", *this, [this] { _profileController->OnUpdateProfile(); });
        _mainMenuRestoreController->ShowNewProfile();
        Life::Guard("The new profile", *this, [this] { _menuOffers->OnActivateInit(); });
        _mainMenuSceneController->RunStartUp();
        _mainMenuRestoreController->SendRestoreMainMenu();
    }
}

// After more than five minutes away a new session begins for analytics.
void NetworkController::TryChangeSessionNumber() {
    int64_t left = _globalController->GetMinimizationAppTime(), now = answers.serverTime->UnixSeconds();
    bool wasAway = left && std::abs(now - left) - sinceReturn.Milliseconds() / 1000 > 300;
    _globalController->SetMinimizationAppTime(0);  // it counts once
    if (!GlobalSceneObject::isInitGame || !wasAway) return;
    _profileController->SetSessionNumber(_profileController->GetSessionNumber() + 1);
    Log::Debug("[NetworkController] session {0}", _profileController->GetSessionNumber());
}

void NetworkController::RestartFromInit() {
    _statusServerChecker->Stop();
    Disconnect();
    DoAfterDelay(1, [this] {
        Log::Debug("[NetworkController] restart from init");
        LoadInit();
        _globalController->isRestoreMode = false;
    });
}

void NetworkController::OnPause(bool isPaused) {
    SessionController::OnPause(isPaused);
    if (isPaused) _globalController->SetMinimizationAppTime(_time->Timestamp());
    sinceReturn.Reset();
    sinceReturn.Start();
    if (!_globalController->IsNetworkAvailable()) _netNotificationWnd->Show("no_internet", true);
}

}
