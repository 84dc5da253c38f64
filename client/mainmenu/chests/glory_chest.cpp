#include "client/mainmenu/chests/glory_chest.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/menu_timers.h"
#include "engine/ui/text.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr int SecondsOfCollecting = 10 * 3600;

void GloryChest::OnWake() {
    BuildUp();
    chestTimer->OnTimerEnd.Add(this, &GloryChest::SetMedals);
}

void GloryChest::SetChestState(Ref<ChestSlot> chestInfo) {
    _chestSlot = chestInfo;
    SetMedals();
}

// The medal that fills it is first seen to come.
void GloryChest::SetMedals() {
    auto added = _globalController->GetAddMedalData();
    bool isNewlyFull = added.addCount >= 1 && added.oldCount == _chestSlot->medalsToOpen - 1;
    if (!IsFull() || isNewlyFull) return SetTimer();
    Log::Debug("[GloryChest][SetMedals] {0}", _profileController->profileData->medals);
    ShowOpen();
}

bool GloryChest::IsFull() const { return _profileController->profileData->medals >= _chestSlot->medalsToOpen; }

void GloryChest::SetTimer() {
    auto left = _time->Until(_chestSlot->timeToOpen);
    auto collecting = TimeSpan::FromSeconds(SecondsOfCollecting);
    _notifyGloryTime = int64_t((left > collecting ? left - collecting : left).TotalSeconds());
    if (left < collecting) return ShowCollecting();
    Show(stateCharging);
    chestTimer->StartTimer(_chestSlot->timeToOpen - SecondsOfCollecting * 1000);
}

void GloryChest::ShowCollecting() {
    int medals = _profileController->profileData->medals;
    progressStr->text = Format("{0}/{1}", medals, _chestSlot->medalsToOpen);
    Show(stateCollecting);
    if (_globalController->GetAddMedalData().addCount >= 1) {
        if (IsFull()) ShowOpen();
        _globalController->SetAddMedalData(medals, 0);
    }
    Report(_chestSlot->chestType, "avaliable_to_collect");
}

void GloryChest::ShowOpen() {
    Show(stateOpen);
    Report(_chestSlot->chestType, "avaliable_to_open");
}

void GloryChest::Show(SceneObject* state) {
    for (auto& one : {stateCharging, stateCollecting, stateOpen}) one->SetActive(one == state);
}

void GloryChest::OnChestBtnClick() {
    _server->Ask("profile", "showCommonArenaChestInfo", New<ShowCommonArenaChestInfoArgs>(ChestType::Glory),
                 {Answer(_profile->OnShowCommonChestInfo, _buyCrateWindow.Value(), &BuyCrateWindow::ShowCrateInfo)});
}

void GloryChest::OpenChestRequest() {
    Log::Debug("OpenGloryChestRequest");
    _globalController->SetAddMedalData(0, 0);
    _server->Ask("profile", "openGloryChest", New<EmptyArgs>(),
                 {Answer(_profile->OnGetChestLoot, this, &GloryChest::EndOpenChestRequest)});
}

void GloryChest::EndOpenChestRequest(Ref<GetChestLootArgs> args) {
    if (!args->IsRefused()) Report(args->chestType, "opened");
}

void GloryChest::Report(ChestType chest, const char* activity) {
    _analyticsController->SendChestActivity("chest_" + NameOf(chest), activity);
}

}
