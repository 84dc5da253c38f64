#pragma once
#include "base/values/date_time.h"
#include "common/base_behaviour.h"
#include "common/data/chest.h"
#include "framework/injection/reference.h"

namespace Engine { class Text; }
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ChestTimer;

// The glory chest. First it charges. In its last hours the player fills it with the medals of his battles, and a full
// one can be opened.
class GloryChest : public BaseBehaviour {
public:
    CLASS(GloryChest, BaseBehaviour)
    NEEDS(
        (Time*) _time,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class GlobalController*) _globalController,
        (class AnalyticsController*) _analyticsController,
        (class ServerRequests*) _server,
        (Reference<class BuyCrateWindow>) _buyCrateWindow)
    FIELDS(
        (Link<SceneObject>) dailyChestObj,  // all of it, which the tutorial hides
        (Link<SceneObject>) stateCharging,
        (Link<ChestTimer>) chestTimer,      // until medals count
        (Link<SceneObject>) stateCollecting,
        (Link<Text>) progressStr,           // the medals
        (Link<SceneObject>) stateOpen)
    CALLS(OnChestBtnClick, OpenChestRequest)

    void SetChestState(Ref<ChestSlot> chestInfo);
    void OnChestBtnClick();  // tells what is in it
    void OpenChestRequest();

    const Ref<ChestSlot>& GetSlot() const { return _chestSlot; }
    int64_t GetGloryNotifyTime() const { return _notifyGloryTime; }  // seconds from now

    void OnWake() override;

private:
    void SetMedals();
    bool IsFull() const;
    void SetTimer();
    void ShowCollecting();
    void ShowOpen();
    void Show(SceneObject* state);
    void EndOpenChestRequest(Ref<struct GetChestLootArgs> args);
    void Report(ChestType chest, const char* activity);

    Ref<ChestSlot> _chestSlot;
    int64_t _notifyGloryTime = 0;
};

}
