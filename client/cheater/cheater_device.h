#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine {
class Template;
class Text;
}
namespace Vantrel { struct Config; }

namespace Kestrova::Client {

// What the phone keeps for the game: its notices, its achievements, the memory in use. And ways to what is rarely met.
class CheaterDevice : public BaseBehaviour {
public:
    CLASS(CheaterDevice, BaseBehaviour)
    NEEDS(
        (Config*) _config,
        (class GlobalController*) _globalController,
        (class NotificationController*) _notificationController,
        (class SocialPlatformsHandler*) _socialPlatformsHandler,
        (Reference<class Cheater>) _cheater,
        (Reference<class MenuBattles>) _menuBattles,
        (Reference<class PanelShopEmoji>) _panelShopEmoji)
    FIELDS((Link<Text>) output, (const Template*) inspector)
    CALLS(ClickArena, OpenMediationDebugger, SetSmallTimeForNotification, ShowDeviceNotificationList, OnGetCountsObjects,
          ShowWndInspector, UnloadResources, LeaderboardShow, LoadAchievements, ReportAchievement,
          ShopShowNextEmojiPack)

    void ClickArena(String name);
    void OpenMediationDebugger();
    void SetSmallTimeForNotification();
    void ShowDeviceNotificationList();
    void OnGetCountsObjects();
    void ShowWndInspector();
    void UnloadResources();
    void LeaderboardShow();
    void LoadAchievements();
    void ReportAchievement();
    void ShopShowNextEmojiPack();

    void OnWake() override { BuildUp(); }

private:
    Link<SceneObject> _windowRuntimeInspector;  // once it was asked for
};

}
