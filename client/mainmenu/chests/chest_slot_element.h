#pragma once
#include "base/values/date_time.h"
#include "common/base_behaviour.h"
#include "common/data/chest.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
}
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ChestTimer;

// A place of the battle screen for a won chest: what stands there, how long it still takes to open, and what it costs
// to open it now.
class ChestSlotElement : public BaseBehaviour {
public:
    CLASS(ChestSlotElement, BaseBehaviour)
    MEMBER_PLAIN_ENUM(SlotStates,
        Empty,
        Locked,  // nobody has begun to unlock it
        Active,  // it counts down
        Open)
    NEEDS(
        (Time*) _time,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (class ClientRpcController*) _clientRpcController,
        (class TriggerSystem*) _triggerSystem,
        (class GlobalController*) _globalController,
        (class TutorialChestLogic*) _tutorialChestLogic,
        (class AnalyticsController*) _analyticsController,
        (class MenuParamsListController*) _menuParamsListController,
        (Reference<class MenuChestController>) _menuChestController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class UnlockCrateWindow>) _unlockCrateWindow,
        (Reference<class BattleController>) _battleController)
    FIELDS(
        (List<Link<SceneObject>>) groups,  // what is shown in each state
        (Link<Image>) chest,
        (Link<ChestTimer>) chestTimer,
        (Link<Text>) openCost,
        (Link<Text>) arenaText,
        (Link<Text>) lockedText,
        (Link<SceneObject>) speedUpPanel,
        (Link<Text>) speedUpTimeText,
        (Link<Text>) speedUpCountText)
    CALLS(Press, SpeedUp)

    void SetChestState(Ref<ChestSlot> chestInfo);
    void UpdateData() { Init(); }

    const Ref<ChestSlot>& chestSlot() const { return _chestSlot; }
    SlotStates GetSlotState() const { return _slotState; }
    double GetCurrentCost() const { return _currentCost; }  // in dog tags
    int GetRange() const { return _chestSlot->arena; }
    TimeSpan GetTimeLeft() const;
    int64_t GetMillisecondsFromServer() const { return _chestSlot->timeToOpen; }
    int GetTotalTime() const { return _chestSlot->totalTime; }
    SceneObject* GetNotActiveIconObj() const;  // where a chest lands that flies in

    void ChangeCost(TimeSpan left);
    void UpdateOpenCostTextColor();
    void UpdateSpeedUpPanel();
    void SetTapToOpen();

    Event<> OnSetOpenState;

    // What the player does with it
    void Press();
    void Unlock();
    void OpenForce();
    void SpeedUp();
    void Open();

    void OnWake() override;

private:
    void Init();
    SlotStates FindState() const;
    void ShowActive();
    void ShowOpen();
    void CheckTutorial();

    Ref<ChestSlot> _chestSlot;
    SlotStates _slotState = SlotStates::Empty;
    double _currentCost = 0;
};

}
