#include "client/mainmenu/road/battle_points_details_window.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/road/battle_points_fly_window.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void BattlePointsDetailsWindow::Open(BattlePointsRewardType type, Action confirmAction) {
    _confirmAction = confirmAction;
    auto look = _references->battlePointsRewardContainer->Item(type);
    icon->Show(look ? look->rewardBigIco : nullptr);
    Show();
}

void BattlePointsDetailsWindow::Show(String id, BattlePointsRewardType type, Action confirmAction, bool isNameInTitle) {
    auto task = Strings::Get("str_battlepointsreward_task_" + id);
    title->text = isNameInTitle ? task : Strings::Get("str_battlepointsreward_window_title");
    name->text = isNameInTitle ? "" : task;
    description->text = Strings::Get("str_battlepointsreward_description_" + id);
    Open(type, confirmAction);
}

void BattlePointsDetailsWindow::ShowByLevel(String id, BattlePointsRewardType type, Action confirmAction) {
    title->text = Strings::Get("str_level_reward_title");
    name->text = Strings::Get("str_level_reward_" + id + "_title");
    description->text = Strings::Get("str_level_reward_" + id + "_description");
    Open(type, confirmAction);
}

void BattlePointsDetailsWindow::PresentLevelReward(int level) {
    auto reward = _levelRewards->GetByLevel(level);
    if (!reward) return;
    String id = reward->id;
    auto type = BattlePointsRewardType::None;  // what only a later version knows looks like a gift
    TryParse(reward->rewardType, type);
    ShowByLevel(id, type, [=, this] {
        _profileController->RemoveIdBattlePointsRewardNeedShow(id);
        _flyWindow->CompleteViewEvent(id, [this] { Hide(); });
    });
    _flyWindow->Show(type, nullptr, GetDialogPanel(), nullptr);
}

// Not before it has grown out of its picture: that would fly away from an open dialog.
void BattlePointsDetailsWindow::Close() {
    if (_mainBackObj->LocalScale().x > 0.99f) ConfirmClk();
}

void BattlePointsDetailsWindow::ConfirmClk() {
    if (auto confirm = std::exchange(_confirmAction, nullptr)) confirm();
}

}
