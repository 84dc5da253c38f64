#pragma once
#include "client/ads/ads_controller.h"
#include "common/data/chest.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ChestSlotElement;
class DailyChest;
class GloryChest;
class ShopTimer;

// The chests on the menu's battle screen: four places for those that were won, the free ones and the glory chest. The
// server owns them all. Here its answers reach their views, and the player what he opens.
//
// menu_chest_controller.cpp has what happens to a chest, chest_speed_ups.cpp how it opens sooner, and chest_notices.cpp
// when the phone tells that one is ready.
class MenuChestController : public BaseBehaviour {
public:
    CLASS(MenuChestController, BaseBehaviour)
    NEEDS(
        (Time*) _time,
        (ProfileController*) _profileController,
        (Profile*) _profile,
        (ClientRpcController*) _clientRpcController,
        (class ServerRequests*) _server,
        (class TriggerSystem*) _triggerSystem,
        (class NotificationController*) _notificationController,
        (AnalyticsController*) _analyticsController,
        (class GlobalController*) _globalController,
        (class TutorialChestLogic*) _tutorialChestLogic,
        (class MenuParamsListController*) _menuParamsListController,
        (Reference<AdsController>) _adsController,
        (Reference<class CardSlotMachinePanel>) _cardSlotMachinePanel,
        (Reference<class FlyChest>) _flyChest,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<class NotificationSubscriberWindow>) _notificationSubscriberWindow,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class UnlockCrateWindow>) _unlockCrateWindow)
    FIELDS(
        (List<Link<ChestSlotElement>>) slots,  // by the number of their slot
        (Link<DailyChest>) dailyChest,
        (Link<GloryChest>) gloryChest,
        (Link<ShopTimer>) chestSpeedUpTimer)   // until ads may speed up chests again

    // What the tutorial points at
    SceneObject* dailyChestObj() const;
    SceneObject* gloryChestObj() const;

    void AddChest(Ref<ChestSlot> chestSlot);  // shows it in its place
    void TutorialAutoUnlockChest();           // begins to unlock a chest of the tutorial that still waits
    void UpdateChestSlots();
    void CheckNoSingleActiveChest();
    void CheckSecondFreeChest();
    void ShowCost(const ChestSlotElement& slot);  // where the player looks at it; it falls meanwhile

    // Sooner than by waiting: for dog tags, or for an advertisement
    void OpenForceClick(int slotNum, double priceOpenForce);
    void SpeedUpClick(int slotNum);
    void StartSpeedUpTimer(int64_t time);  // its end, in milliseconds since 1970
    void ResetSpeedUpCount();

    // What the phone tells while the game is closed
    void UpdateSlotNotification(int slotNum, ChestType type, int64_t seconds = -1);  // -1: what is left
    void CancelNotificationSlot(int slotNum);
    void UpdateFreeChestNotification() { UpdateFreeChestNotificationCheater(0); }
    void UpdateGloryChestNotification() { UpdateGloryChestNotificationCheater(0); }
    // The same, after the developer panel has shortened the server's countdown
    void UpdateSlotNotificationCheater(int slotNum, int64_t periodInMinutes);
    void UpdateFreeChestNotificationCheater(int64_t periodInMinutes);
    void UpdateGloryChestNotificationCheater(int64_t periodInMinutes);

    void OnWake() override;
    void OnEnabled() override;
    void OnBegin() override;

private:
    void ShowChests();
    bool IsAnyActive() const;
    void DogTagCountChanged();
    void OnShowSlotNecessaryDrop(Ref<struct ShowSlotNecessaryDropClientArgs> args);
    void Unlock(int slotNum);
    void OnGetChestLoot(Ref<struct GetChestLootArgs> args);

    void OnOpenChestForce(Ref<GetChestLootArgs> args);
    void HandleShowResult(AdsController::AdsShowResult result, int slotNum);
    void AddSpeedUpCount();
    void ShowSpeedUps();
    int SpeedUpAllowance() const;
    void UpdateChestSlot(Ref<struct UpdateChestSlotArgs> args);
    void OnSpeedUpAndGetChestLoot(Ref<GetChestLootArgs> args);
    void ReportChest(ChestType type, const char* source);

    void CheckFlyChest();
    void CheckFlyChestChargeTime();
    void CheckNeedAnalitycs();
    void UpdateNotifications();
    void SetNotice(const String& key, const String& message, int64_t seconds);

    int _askedSlot = 0;            // whose chest the window shows
    int _priceOpenChestForce = 0;  // of the last one, for analytics
};

}
