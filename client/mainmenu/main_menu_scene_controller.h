#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { class TimeClientRpc; }

namespace Kestrova::Client {

class AudioManager;
class GlobalController;
class NetNotificationWnd;
class QuitWnd;
class WaitingWindow;
class WindowLineController;

// Conducts the main menu: what it asks the server for, and what it opens by itself.
class MainMenuSceneController : public BaseBehaviour {
public:
    CLASS(MainMenuSceneController, BaseBehaviour)
    NEEDS(
        (GlobalController*) _globalController,
        (TimeClientRpc*) _timeClientRpc,
        (Reference<AudioManager>) _audioManager,
        (Reference<WaitingWindow>) _waitingWindow,
        (Reference<NetNotificationWnd>) _netNotificationWnd,
        (Reference<WindowLineController>) _windowLineController,
        (Reference<QuitWnd>) _quitWnd)

    // Both run when the menu begins, and again after a lost connection has come back.
    virtual void OnActivateInit() {}
    virtual void RunStartUp();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override { OnActivateInit(); }
    void OnBegin() override { RunStartUp(); }
    void OnFrame() override;

private:
    void GoBack();
};

}
