#include "client/mainmenu/progress/season_reward_window.h"
#include "base/values/calendar.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/rpc/server_requests.h"
#include "common/strings.h"
#include "engine/ui/text.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void SeasonRewardWindow::Show(bool isReward) {
    auto now = _time->ClientNow();
    auto month = Strings::Get(Format("str_month_{0}", Calendar::Month(now)));
    title->text = Strings::Get("str_season_reward_title", month, Calendar::Year(now));
    withReward->SetActive(isReward);
    withoutReward->SetActive(!isReward);
    ShowLine();
}

void SeasonRewardWindow::ShowWnd() {
    WindowBehaviour::ShowWnd();
    animator->Play(withReward->IsActiveSelf() ? "season_end" : "season_no_reward");
}

// Also without a reward: the server takes note that the player knows.
void SeasonRewardWindow::GetRewardClk() {
    _server->Ask("profile", "getSeasonChest", New<EmptyArgs>(), {
        Answer(_profileController->OnOpenChestSeason, this, &SeasonRewardWindow::GetSeasonChest),
        Answer(_profileController->OnNoChestSeason)});
    Hide();
}

void SeasonRewardWindow::GetSeasonChest(Ref<LootFromChestData> lootFromChest) {
    _analyticsController->SendReceiptCurrency("chest_Season", "arenas_chellenge", 1, 1);
    _openCrateWindow->Show(ChestType::Season, lootFromChest);
}

}
