#pragma once
#include "client/init/session_controller.h"

namespace Kestrova::Client {

// Brings a lost connection back in the menu or in a battle, and the scene up to date. A connection that fails is
// reported at once; a server that is silent is asked again, four times in all.
class NetworkController : public SessionController {
public:
    CLASS(NetworkController, SessionController)
    NEEDS(
        (class NotificationController*) _notificationController,
        (Reference<class StatusServerChecker>) _statusServerChecker,
        (Reference<class WaitingWindow>) _waitingWindow,
        (Reference<class ArenaLoader>) _arenaLoader,
        (Reference<class RestoreController>) _restoreController,
        (Reference<class SquadsController>) _squadsController,
        (Reference<class BottomPanelView>) _bottomPanelView,
        (Reference<class MainMenuSceneController>) _mainMenuSceneController,
        (Reference<class MenuBattles>) _menuBattles,
        (Reference<class MenuOffers>) _menuOffers,
        (Reference<class MainMenuRestoreController>) _mainMenuRestoreController,
        (Reference<class TutorialArenaLoader>) _tutorialArenaLoader)

    virtual void ReconnectToServer();

private:
    void ReleaseTouch();
    void TryConnectToServer();
    void Connected(bool isConnect) override;
    void GiveUp();
    void HandleAnswers() override;
    void MissAnswers() override;
    void TryChangeSessionNumber();
    void RestartFromInit();
    void OnPause(bool isPaused) override;

    std::shared_ptr<void> cover;  // while a reconnection is under way
    int countAttemptConnect = 0;
    Stopwatch sinceReturn;  // to the game, from the last pause
};

}
