#include "client/mainmenu/notices/all_changed_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

void AllChangedWindow::Show() {
    auto& reward = *_rewardForUpdateController->patchUpdateDataClient;
    bool hasChest = reward.chestType != ChestType::None;
    changeListText->text =
        Strings::Get("str_all_changed_update_" + _profileController->profileData->rewardForUpdateProfile->idUpdate);
    rewardObj1->SetActive(hasChest);
    if (hasChest)
        chestIcon->picture = _referencesContainers->iconResourcesCommon->GetChestSprite(NameOf(reward.chestType));
    dogtagsCountText->text = std::to_string(reward.dogTags);
    ShowLine();
}

void AllChangedWindow::ConfirmClk() {
    _server->Ask("profile", "tryGetRewardForUpdate", New<EmptyArgs>(), {
        Answer(_profileController->OnGetRewardForUpdate, this, &AllChangedWindow::GetRewardForUpdate),
        Answer(_profile->OnGetRewardForUpdateUnsuccess)});
    Hide();
}

void AllChangedWindow::GetRewardForUpdate(Ref<GetRewardForUpdateArgs> args) {
    if (args->chestType != ChestType::None) {
        _analyticsController->SendReceiptCurrency("chest_" + NameOf(args->chestType), "reward_for_update", 1, 1);
        chestToOpen = args;
        _openCrateWindow->HideOpenCrateWindow.AddIfMissed(this, &AllChangedWindow::OpenChest);
    }
    auto loot = New<LootFromChestData>();
    loot->dogTags = args->dogTags;
    _openCrateWindow->Show(ChestType::None, loot);
}

void AllChangedWindow::OpenChest() {
    _openCrateWindow->HideOpenCrateWindow.Remove(this, &AllChangedWindow::OpenChest);
    _openCrateWindow->Show(chestToOpen->chestType, chestToOpen->loot);
}

}
