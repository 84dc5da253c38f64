#include "client/cheater/cheater.h"
#include "client/arena/battleparts/squad_visualizer.h"
#include "client/cheater/cheater_profile.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/init/facebook_handler.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/waiting_window.h"
#include "common/triggers/trigger_system.h"
#include "common/triggers/triggers_db.h"
#include "engine/scenes/find.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"
#include "framework/config/config.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void CheaterSwitch::OnBegin() {
    BuildUp();
    if (_config->GameSettings && _config->GameSettings->isCheaterEnable)
        Scenes::Copy(Template::Get("windows/cheater").Top());
}

void Cheater::OnWake() {
    BuildUp();
    if (IsInGame())
        Console::AddFile(this, [this] { return Console::File("save.json", CheaterProfile(*_profileController)); });
    tglFixpanel->onChange.Add(this, &Cheater::FixPanel);
    tglFixpanel->Set(_globalController->isCheaterFixInfoPanel);
    tglAttackRadius->onChange.Add(this, &Cheater::ShowRanges);
}

void Cheater::OnEnabled() {
    if (IsInGame()) watchSession.Start();
    Hear(_time->OnPingAndServerTime, &Cheater::ShowPing);
    Hear(_profile->OnCheaterSaveResetCallback, &Cheater::ResetDevice);
}

void Cheater::OnDisabled() {
    _globalController->timeSession += watchSession.Milliseconds();
    watchSession.Reset();
}

bool Cheater::IsInGame() const { return _profileController->profileData && Scenes::ActiveName() != "init"; }

void Cheater::ClosePanel() {
    panel->SetActive(false);
    cheaterChoiceCards->SetActive(false);
}

void Cheater::ShowPing(DateTime, int milliseconds) {
    ping->text = Format("{0} ms", milliseconds);
    pingOutside->text = "ping: " + ping->text;
}

void Cheater::FixPanel(bool isOn) {
    _globalController->isCheaterFixInfoPanel = isOn;
    pingOutside->object->SetActive(isOn);
}

void Cheater::ShowRanges(bool areShown) {
    for (auto* squad : FindAll<SquadVisualizer>()) areShown ? squad->ShowRange() : squad->HideRange();
}

// New squads come, and a touch hides the circle of an old one.
void Cheater::OnFrame() {
    if (tglAttackRadius->isOn) ShowRanges(true);
}

void Cheater::Restart() {
    cover = _waitingWindow->Cover();
    _globalController->RestartGame();
}

void Cheater::RestartSoon() {
    ClosePanel();  // it lies over the cover
    cover = _waitingWindow->Cover();
    DoAfterDelay(2, [this] { Restart(); });
}

// The server has made the player a new one; the device forgets him as well.
void Cheater::ResetDevice() {
    _profileController->SetStepBattleTutorial(-1);
    _profileController->ResetPlayerData();
    _triggerSystem->ResetHashState(New<TriggerState>());
    for (auto& flag : Members<TriggerBoolParameters>())
        if (_triggerSystem->GetBoolValue(TriggerBoolParameters(flag.value)))
            _triggerSystem->SetBoolParameter(TriggerBoolParameters(flag.value), false);
    _globalController->OnInjected();
    if (!_facebookHandler->IsLoggedIn()) return Restart();
    _clientRpcController->OnContinueGame.AddIfMissed(this, &Cheater::EndFacebookLogOut);
    _clientRpcController->OnRestartGame.AddIfMissed(this, &Cheater::EndFacebookLogOut);
    _facebookHandler->LogOut();
}

void Cheater::EndFacebookLogOut(String) { Restart(); }

}
