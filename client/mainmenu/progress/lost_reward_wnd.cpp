#include "client/mainmenu/progress/lost_reward_wnd.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/events/event_controller.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rewards.h"
#include "client/rpc/server_requests.h"
#include "common/strings.h"
#include "engine/ui/text.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

void LostRewardWnd::OnEnabled() {
    Hear(_profile->OnGetRewardChest, [this](ChestType type, Ref<LootFromChestData> loot, MailSourceType) {
        if (type == ChestType::EventRates) _onReward(loot);
    });
    Hear(_profile->OnGetRewardChestUnsuccess, [this](Ref<GetRewardChestUnsuccessArgs> args) {
        if (args->chestType == ChestType::EventRates) _onNoReward();
    });
}

void LostRewardWnd::Show(int chestLvl) {
    league->text = Strings::Get("str_event_lostreward_chestleague", chestLvl);
    ShowLine();
}

void LostRewardWnd::ClaimReward() {
    _server->Ask("profile", "getEventLostReward", New<EmptyArgs>(), {
        Answer(_onReward, this, &LostRewardWnd::OnGetReward),
        Answer(_onNoReward, this, &LostRewardWnd::EndEvent)});
    Hide();
}

void LostRewardWnd::OnGetReward(Ref<LootFromChestData> loot) {
    EndEvent();
    _openCrateWindow->Show(ChestType::EventRates, OrEmpty(loot));
}

// Nothing is left to be taken, whatever came: else the menu would offer it again, and never ask for the next event.
void LostRewardWnd::EndEvent() {
    _profileController->profileData->playerEventProfile->currentStage = 0;
    if (_eventController) _eventController->UpdateEvent();
}

}
