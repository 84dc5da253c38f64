#include "client/common/global_scene_object.h"
#include "base/log/log.h"
#include "base/values/guid.h"
#include "engine/outside/remote_settings.h"
#include "engine/scenes/find.h"

namespace Kestrova::Client {

void GlobalSceneObject::OnWake() {
    object->Keep();
    if (FindAll<GlobalSceneObject>().size() > 1) Destroy(object);
    else BuildUp();
    isButtonChestSpeedUpEnable = isRentCardOnAds = isCardSlotMachineOnAds = isSwapOnAds = true;
    RemoteSettings::onUpdated.Add(this, &GlobalSceneObject::RemoteUpdateHandle);
}

void GlobalSceneObject::OnBegin() {
    clientSessionId = NewGuid();
    Log::Debug("[GlobalSceneObject] clientSessionId {0}", clientSessionId);  // tells one player's logs apart
}

void GlobalSceneObject::OnDisabled() {
    OnAppQuit();
    Log::Debug("[GlobalSceneObject] OnDisable");
}

void GlobalSceneObject::RemoteUpdateHandle() {
    isButtonChestSpeedUpEnable = RemoteSettings::GetBool("buttonChestSpeedUpEnable", true);
    isRentCardOnAds = RemoteSettings::GetBool("rentCardOnAds", true);
    isCardSlotMachineOnAds = RemoteSettings::GetBool("cardSlotMachineOnAds", true);
    isSwapOnAds = RemoteSettings::GetBool("swapOnAds", true);
    Log::Debug("[GlobalSceneObject] chest speed-up {0}; for ads: rent {1}, slot machine {2}, swap {3}",
               isButtonChestSpeedUpEnable, isRentCardOnAds, isCardSlotMachineOnAds, isSwapOnAds);
}

}
