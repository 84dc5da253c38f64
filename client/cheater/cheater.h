#pragma once
#include "base/values/date_time.h"
#include "common/base_behaviour.h"
#include "engine/outside/console.h"
#include "engine/time/stopwatch.h"
#include "framework/injection/reference.h"

namespace Engine {
class Text;
class Toggle;
}
namespace Vantrel {
class Time;
struct Config;
}

namespace Kestrova::Client {

// Brings the developers' panel into its scene, if the configuration enables it. Else there is none at all.
class CheaterSwitch : public BaseBehaviour {
public:
    CLASS(CheaterSwitch, BaseBehaviour)
    NEEDS((Config*) _config)
    void OnBegin() override;
};

// The developers' panel: changes the player's account, moves the clocks of the game and looks inside it.
// content/windows/cheater shows what it can do; most of that are buttons with a CheaterCommand. What takes more lies
// beside this file, by subject.
class Cheater : public BaseBehaviour {
public:
    CLASS(Cheater, BaseBehaviour)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class FacebookHandler*) _facebookHandler,
        (class GlobalController*) _globalController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (Time*) _time,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class WaitingWindow>) _waitingWindow)
    FIELDS(
        (Link<SceneObject>) panel,
        (Link<Text>) ping,
        (Link<Text>) pingOutside,  // of the panel, for whoever wants to see it all the time
        (Link<SceneObject>) cheaterChoiceCards,
        (Link<Toggle>) tglFixpanel,
        (Link<Toggle>) tglAttackRadius)  // each squad shows how far it fires
    CALLS(OpenPanel, ClosePanel, ShowTouchConsole)

    Stopwatch watchSession;  // since the scene began

    void OpenPanel() { panel->SetActive(true); }
    void ClosePanel();
    bool IsInGame() const;  // not in the first scene any more
    void ShowTouchConsole() { Console::Show(); }
    // Loads everything anew from the server.
    void Restart();
    void RestartSoon();  // after a command to which there is no answer

    void OnWake() override;
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void ShowPing(DateTime, int milliseconds);
    void FixPanel(bool isOn);
    void ShowRanges(bool areShown);
    void ResetDevice();
    void EndFacebookLogOut(String);

    std::shared_ptr<void> cover;  // until the scene ends
};

}
