// What the player has earned in the events. Nothing has to be pressed for it: the page claims it when it sees it.
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/events/event_controller.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/progress/lost_reward_wnd.h"
#include "client/mainmenu/road/battle_points_reward_controller.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/events.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rewards.h"
#include "client/rpc/server_requests.h"
#include "client/shop/panel_shop_special.h"
#include "client/ui/window_line_controller.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

void EventController::CheckOldEventReward() {
    if (Is("Rates") && Current()->currentStage > 0)
        _lostRewardWnd->Show(std::min(Current()->currentStage, Current()->eventRewardStateList.Count()));
    else if ((Is("DeathTime") && HasDeathTimeReward()) || (Is("Alps") && HasAlpsReward())) Claim(true);
    else UpdateEvent();
}

bool EventController::HasDeathTimeReward() const {
    return Current()->eventRewardStateList.FindIndex(
        [](auto& stage) { return stage->state == EventRewardState::Unlocked; }) >= 0;
}

// Of the pass that was taken last, if it had a chest.
bool EventController::HasAlpsReward() const {
    int64_t last = Current()->currentStage - 1LL;
    auto& rewards = _profileController->profileData->eventRewardList;
    if (last < 0 || last >= std::min(rewards.Count(), Current()->eventRewardStateList.Count())) return false;
    auto& chests = rewards[last]->chests;
    auto& stage = *Current()->eventRewardStateList[last];
    return chests && chests->chestType != ChestType::None && stage.state == EventRewardState::Unlocked && !stage.isTaken;
}

void EventController::Claim(bool isOfferNext) {
    Stop(_claiming);
    _claiming = Start(ClaimInTurn(isOfferNext));
}

// The chest of a new arena comes by the same call of the server, and each would be taken for the other. News that has
// just opened would be covered.
Routine EventController::ClaimInTurn(bool isOfferNext) {
    co_await NextFrame();  // the road may be about to ask
    while ((_road && _road->IsBusy()) || _windowLineController->IsActiveShowWindow()) co_await NextFrame();
    if (isOfferNext) _openCrateWindow->HideOpenCrateWindow.AddIfMissed(this, &EventController::TryShowOfferDT);
    SendGetRewardEvent();
}

// They count as taken from now on, whatever the answer is: else each look at the event would claim them again.
void EventController::SendGetRewardEvent() {
    if (!_server->Ask("profile", "sendGetRewardEvent", New<EmptyArgs>(), {
            Answer(_profile->OnGetRewardChest, this, &EventController::GetRewardChest),
            Answer(_profile->OnGetRewardChestUnsuccess, this, &EventController::GetRewardChestUnsuccess)})) return;
    _profileController->_rewardSourceExtra = Format("event_reward_{0}", Current()->eventInfo->eventId);
    for (auto& stage : Current()->eventRewardStateList) {
        if (stage->state != EventRewardState::Unlocked) continue;
        stage->state = EventRewardState::Taken;
        stage->isTaken = true;
    }
}

void EventController::GetRewardChest(ChestType type, Ref<LootFromChestData> loot, MailSourceType) {
    _openCrateWindow->Show(type, loot);
    if (IsOver()) UpdateEvent();
}

void EventController::GetRewardChestUnsuccess() {
    _profileController->_rewardSourceExtra = "";
    _openCrateWindow->HideOpenCrateWindow.Remove(this, &EventController::TryShowOfferDT);
    if (IsOver()) UpdateEvent();
}

void EventController::TryShowOfferDT() {
    _openCrateWindow->HideOpenCrateWindow.Remove(this, &EventController::TryShowOfferDT);
    if (_profileController->AddOfferToShow("offer_dt")) _panelShopSpecial->ShowPromoImmediately("offer_dt");
}

void EventController::ShowGameEventWinReword(String nameGameEvent) {
    if (auto* event = _profileController->profileData->gameEvent.Find(nameGameEvent)) (*event)->isReward = false;
    _clientRpcController->Send("profile", "getLootByGameEventWin", New<GetLootByGameEventWinArgs>(nameGameEvent));
}

}
