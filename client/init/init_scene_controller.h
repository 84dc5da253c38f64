#pragma once
#include "client/init/session_controller.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/text.h"

namespace Vantrel { struct Config; }

namespace Kestrova::Client {

class LoadingBar;
class ProgressBarHint;

// Brings the game from the start of "init" to its first real scene. The player agrees to the privacy policy once, then
// it connects and logs in. Half of the bar fills by itself meanwhile; a connection that fails is tried again when it
// has done so, three times before a notice says so.
class InitSceneController : public SessionController {
public:
    CLASS(InitSceneController, SessionController)
    NEEDS(
        (Config*) _config,
        (class DeckNeeds*) _deckNeeds,
        (class FacebookHandler*) _facebookHandler,
        (class NotificationController*) _notificationController)
    FIELDS(
        (Link<LoadingBar>) bar,
        (Link<Text>) serverInfo,
        (Link<ProgressBarHint>) hint,
        (Link<GroupFader>) logo)  // hidden while the player reads the privacy policy, which would cover half of it

    void StartConnectToServer();  // the player has agreed

    void OnWake() override;
    void OnBegin() override;

private:
    bool IsPrivacyPolicyAccept();
    void TryConnectToServer();
    void WsServicesMessages(String message);
    Routine ShowFakeProgress();
    void Connected(bool isConnect) override;
    void CheckLoginOnServer();
    void ShowMessageError();
    void RetryLater();
    void ReconnectToServer();

    void HandleAnswers() override;
    void MissAnswers() override;
    void BeginSession();
    void StartSwitchScene();
    String NextScene();

    float loadProgress = 0;    // percent of the bar
    bool isConnect = false;
    bool isGetData = false;
    bool isSwitchScene = false;
    int countReloadScene = 0;  // tries again since the start
    RoutineHandle progress = 0;
    RoutineHandle loginCheck = 0;
    RoutineHandle retry = 0;   // there is never more than one
};

}
