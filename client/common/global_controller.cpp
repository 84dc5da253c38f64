#include "client/common/global_controller.h"
#include "client/common/services/service_settings.h"
#include "client/init/status_server_checker.h"
#include "client/rpc/client_rpc_controller.h"
#include "engine/outside/device.h"
#include "engine/scenes/scenes.h"
#include "engine/sound/clip.h"

namespace Kestrova::Client {

String GlobalController::APP_URL() { return ServiceSettings::Get().storeUrl; }

// The developer panel runs this again to begin a session anew; what is not set here survives that.
void GlobalController::OnInjected() {
    isMainTutorialActive = false;
    maxSlots = 9;
    newChestSlotNumber = -1;
    isShowNoReward = isBeginBattle = isFriendlyBattle = false;
    maxWinPerDay = 20;
    isCheaterFixInfoPanel = isCheaterIgnoreMonday = false;
    currentExternalTab = PanelScreenType::Battle;
    countConnectionInSession = countReconnectionInSession = 0;
    timeSession = 0;
    eventDTPlayed = isShowBonusReward = false;
    gameEventStatusInArena = {};
    addMedalData = _eventRatesMedalData = _eventRatesStageData = {};
    ResetChestChargeTime();
    Reset();
    _clientRpcController->OnRpcConnected.AddIfMissed(this, &GlobalController::SetConnected);
}

void GlobalController::Reset() {
    innerTab = {};
    for (auto& screen : Members<PanelScreenType>())
        if (PanelScreenType(screen.value) != PanelScreenType::None) innerTab.Add(PanelScreenType(screen.value), 0);
}

void GlobalController::RestartGame() {
    if (_statusServerChecker) _statusServerChecker->Stop();
    _clientRpcController->CloseConnection();
    SetSceneLoadName("init");
    Scenes::Load("init");
}

void GlobalController::LoadScene(String name) {
    SetSceneLoadName(name);
    Scenes::Load("loading");
}

bool GlobalController::IsNetworkAvailable() { return ThisDevice::Reachable() != ThisDevice::Network::None; }

void GlobalController::SetEventRatesMedalData(int oldMedal, int addMedal, int oldStage, int addStage) {
    _eventRatesMedalData = {oldMedal, addMedal};
    _eventRatesStageData = {oldStage, addStage};
}

void GlobalController::UnloadUnusedResources() { DropUnusedClips(); }

}
