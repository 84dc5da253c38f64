#pragma once
#include "client/init/session_controller.h"

namespace Kestrova::Client {

class BottomPanelView;
class MainMenuRestoreController;
class MainMenuSceneController;
class MenuBattles;
class MenuOffers;
class RestoreController;
class SquadsController;
class StatusServerChecker;
class TutorialArenaLoader;
class WaitingWindow;

// Brings a lost connection back in the menu or in a battle, and the scene up to date. A connection that fails is
// reported at once; a server that is silent is asked again, four times in all.
class NetworkController : public SessionController {
public:
    CLASS(NetworkController, SessionController)
    NEEDS(
        (Reference<StatusServerChecker>) _statusServerChecker,
        (Reference<WaitingWindow>) _waitingWindow,
        (Reference<RestoreController>) _restoreController,
        (Reference<SquadsController>) _squadsController,
        (Reference<BottomPanelView>) _bottomPanelView,
        (Reference<MainMenuSceneController>) _mainMenuSceneController,
        (Reference<MenuBattles>) _menuBattles,
        (Reference<MenuOffers>) _menuOffers,
        (Reference<MainMenuRestoreController>) _mainMenuRestoreController,
        (Reference<TutorialArenaLoader>) _tutorialArenaLoader)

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
