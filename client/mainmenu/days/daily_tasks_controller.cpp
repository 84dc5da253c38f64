#include "client/mainmenu/days/daily_tasks_controller.h"
#include "base/log/log.h"
#include "base/values/or_empty.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/days/daily_controller.h"
#include "client/mainmenu/days/daily_tasks_element.h"
#include "client/mainmenu/days/daily_timer.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/marks/daily_marks.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/daily.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rewards.h"
#include "client/rpc/server_requests.h"
#include "common/strings.h"
#include "engine/scenes/object_pool.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void DailyTasksController::OnEnabled() {
    Hear(_profile->OnUpdateDailyTasks, &DailyTasksController::Init);
    Hear(_profile->OnUpdateDailyTasksElement, &DailyTasksController::UpdateDailyTasksElement);
    Hear(newTasksTimer->OnTimerEnd, &DailyTasksController::SendUpdateDailyTasks);
    if (_profileController->profileData) Init();
}

void DailyTasksController::SendUpdateDailyTasks() {
    _clientRpcController->Send("profile", "sendUpdateDailyTasks");
}

List<Ref<Common::Data::DailyTasksElement>> DailyTasksController::Tasks() const {
    return _profileController->profileData->dailyTasksProfile->tasks;
}

bool DailyTasksController::IsRewardAvailable() const {
    return MarkDailyTasks::Count(*_profileController) > 0;
}

void DailyTasksController::Init() {
    auto tasks = Tasks();
    if (tasks.IsNull() || tasks.IsEmpty()) return;
    StartTimer(_profileController->profileData->dailyTasksProfile->timeUpdate);
    for (auto& [id, element] : _tasksSceneElements) element->object->SetActive(false);
    for (int i = 1; i < tasks.Count(); ++i) {
        auto& id = tasks[i]->task->taskId;
        if (!_tasksSceneElements.Contains(id)) {
            auto* made = ObjectPool::Take(*task, task->Parent())->Get<DailyTasksElement>();
            made->OnClaim.Add(this, &DailyTasksController::GetReward);
            made->OnEntry.Add(this, &DailyTasksController::OnTaskEntryClick);
            _tasksSceneElements.Add(id, made);
        }
        auto& element = *_tasksSceneElements[id];
        element.object->SetActive(true);
        element.object->SetOrder(i);  // the first is the one that is copied
        element.Init(*tasks[i]);
    }
    mainTask->Init(*tasks[0]);
}

void DailyTasksController::StartTimer(int64_t timeUpdate) {
    auto end = DateTime::FromUnixMilliseconds(timeUpdate);
    newTasksTimer->StartTimer(end);
    auto left = int64_t((end - _time->ServerNow()).TotalSeconds());
    if (left > 1) UpdateTaskNotification(left);
}

void DailyTasksController::UpdateTaskNotification(int64_t seconds) {
    _notificationController->Send("daily_task", Strings::Get("str_local_notification_daily_task_new_task"), seconds);
}

void DailyTasksController::UpdateDailyTasksElement(Ref<UpdateDailyTasksElementArgs> args) {
    if (auto* element = _tasksSceneElements.Find(args->taskId)) (*element)->UpdateTaskAction(args->actions);
}

void DailyTasksController::GetReward(String taskId) {
    Log::Debug("[GetReward] tryGetReward {0}", taskId);
    _taskRewardId = taskId;
    _server->Ask("profile", "tryGetRewardTask", New<TryGetRewardTaskArgs>(taskId), {
        Answer(_profileController->OnGetRewardTask, this, &DailyTasksController::GetRewardTask),
        Answer(_profile->OnGetRewardChestUnsuccess, this, &DailyTasksController::SendUpdateDailyTasks)});
}

void DailyTasksController::GetRewardTask(Ref<GetRewardTaskArgs> args) {
    auto& reward = *args->reward;
    auto& main = *Tasks()[0];
    ++main.currentActions;
    mainTask->Init(main);
    auto& element = *_tasksSceneElements[_taskRewardId];
    element.SetRewardTaken();

    auto& player = *_profileController->profileData;
    auto from = _pointsFly->StartAt(*element.rewardParent);
    _pointsFly->FlyToUpMenuExperience(from, player.experience - reward.experience, player.experience);
    _pointsFly->FlyToUpMenuAmmo(from, player.ammo - reward.ammo, player.ammo, 1);
    _analyticsController->SendReceiptCurrency("soft", "daily_task_" + _taskRewardId, reward.ammo, player.ammo);
    if (!OrEmpty(reward.cards).IsEmpty()) OpenCards(reward.chestType);
}

void DailyTasksController::OpenCards(ChestType type) {
    auto& cards = _profileController->openedChestTempCardData;
    for (auto& card : cards) _analyticsController->SendReceiptCurrency(NameOf(card->key), "dailyTask", card->count, 1);
    auto loot = New<LootFromChestData>();
    loot->SetCardByNation("None", cards);
    _openCrateWindow->Show(type, loot);
}

void DailyTasksController::GetMainReward() {
    if (_server->Ask("profile", "tryGetRewardTask", New<TryGetRewardTaskArgs>("main"), {
            Answer(_profile->OnGetRewardChest, this, &DailyTasksController::GetRewardChest),
            Answer(_profile->OnGetRewardChestUnsuccess, this, &DailyTasksController::GetRewardUnsuccess)}))
        _profileController->_rewardSourceExtra = "daily_task";
}

void DailyTasksController::GetRewardChest(ChestType type, Ref<LootFromChestData> loot, MailSourceType) {
    _openCrateWindow->Show(type, loot);
    mainTask->SetInProgressView(false);
}

void DailyTasksController::GetRewardUnsuccess() {
    _profileController->_rewardSourceExtra = "";
    SendUpdateDailyTasks();
}

// Leads to where the task can be done.
void DailyTasksController::OnTaskEntryClick(String taskId) {
    static const Map<String, int> tabs = {{"win_battle", 0}, {"open_chests", 0}, {"play_event", 1},
                                          {"play_raid", 2},  {"play_treasure", 3}, {"play_clan_battle", 4}};
    if (auto* tab = tabs.Find(taskId)) HideAndShowScreenTab(PanelScreenType::Battle, *tab);
    else if (taskId == "open_free_chests") HideAndShowScreenTab(PanelScreenType::Shop);
    else Log::Warning(Format("[DailyTask] Task with id: {0} has no case action on entry click", taskId));
}

void DailyTasksController::HideAndShowScreenTab(PanelScreenType screen, int battleTab) {
    _dailyController->Hide();
    _pager->MoveToScreen(int(screen));
    if (battleTab >= 0) _panelBattleTabs->SelectTab(battleTab);
}

}
