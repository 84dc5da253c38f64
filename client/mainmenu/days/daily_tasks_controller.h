#pragma once
#include "base/values/map.h"
#include "common/base_behaviour.h"
#include "common/data/daily.h"
#include "common/data/mail.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class DailyTasksElement;  // not the record of that name
class DailyTasksMainElement;
class DailyTimer;
enum class PanelScreenType : int;
struct GetRewardTaskArgs;
struct LootFromChestData;

// The day's tasks. Each one that is taken counts for the main one, which pays a chest.
class DailyTasksController : public BaseBehaviour {
public:
    CLASS(DailyTasksController, BaseBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ClientRpcController*) _clientRpcController,
        (class NotificationController*) _notificationController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Time*) _time,
        (Reference<class DailyController>) _dailyController,
        (Reference<class HorizontalScrollSnap>) _pager,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class PanelBattleTabs>) _panelBattleTabs,
        (Reference<class PointsFly>) _pointsFly)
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
    void OpenCards(ChestType type);
    void GetMainReward();
    void GetRewardChest(ChestType type, Ref<LootFromChestData> loot, MailSourceType);
    void GetRewardUnsuccess();
    void OnTaskEntryClick(String taskId);
    void HideAndShowScreenTab(PanelScreenType screen, int battleTab = -1);

    Map<String, Link<DailyTasksElement>> _tasksSceneElements;  // by the task's id; they stay for its return
    String _taskRewardId;  // the task that is being taken
};

}
