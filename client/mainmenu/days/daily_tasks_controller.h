#pragma once
#include "base/values/map.h"
#include "common/base_behaviour.h"
#include "common/data/daily.h"
#include "common/data/mail.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class AnalyticsController;
class ClientRpcController;
class DailyController;
class DailyTasksElement;  // not the record of that name
class DailyTasksMainElement;
class DailyTimer;
class HorizontalScrollSnap;
class NotificationController;
class OpenCrateWindow;
class PanelBattleTabs;
class PointsFly;
class Profile;
class ProfileController;
class ServerRequests;
enum class PanelScreenType : int;
struct GetRewardTaskArgs;
struct LootFromChestData;

// The day's tasks. Each one that is taken counts for the main one, which pays a chest.
class DailyTasksController : public BaseBehaviour {
public:
    CLASS(DailyTasksController, BaseBehaviour)
    NEEDS(
        (AnalyticsController*) _analyticsController,
        (ClientRpcController*) _clientRpcController,
        (NotificationController*) _notificationController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (ServerRequests*) _serverRequests,
        (Time*) _time,
        (Reference<DailyController>) _dailyController,
        (Reference<HorizontalScrollSnap>) _pager,
        (Reference<OpenCrateWindow>) _openCrateWindow,
        (Reference<PanelBattleTabs>) _panelBattleTabs,
        (Reference<PointsFly>) _pointsFly)
    FIELDS(
        (Link<DailyTasksMainElement>) mainTask,
        (Link<SceneObject>) task,           // each other task gets a copy
        (Link<DailyTimer>) newTasksTimer)
    CALLS(GetMainReward)

    void SendUpdateDailyTasks();  // asks for the tasks of today
    bool IsRewardAvailable() const;

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    List<Ref<Common::Data::DailyTasksElement>> Tasks() const;
    void Init();
    void StartTimer(int64_t timeUpdate);
    void UpdateTaskNotification(int64_t seconds);
    void UpdateDailyTasksElement(Ref<struct UpdateDailyTasksElementArgs> args);
    void GetReward(String taskId);
    void GetRewardTask(Ref<GetRewardTaskArgs> args);
    void OpenCards(const DailyTasksReward& reward);
    void GetMainReward();
    void GetRewardChest(ChestType type, Ref<LootFromChestData> loot, MailSourceType);
    void GetRewardUnsuccess();
    void OnTaskEntryClick(String taskId);
    void HideAndShowScreenTab(PanelScreenType screen, int battleTab = -1);

    Map<String, Link<DailyTasksElement>> _tasksSceneElements;  // by the task's id; they stay for its return
    String _taskRewardId;  // the task that is being taken
};

}
