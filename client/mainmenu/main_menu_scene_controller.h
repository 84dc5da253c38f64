#pragma once
#include "client/mainmenu/marks/mark.h"
#include "framework/injection/reference.h"

namespace Vantrel {
class Time;
class TimeClientRpc;
}

namespace Kestrova::Client {

class AudioManager;
class BattlePointsRewardController;
class ButtonsBottomAndMarksList;
class ClientRpcController;
class DailyBonusController;
class DailyTasksController;
class GlobalController;
class MenuBattles;
class MenuFriends;
class MenuNotices;
class MenuOffers;
class MenuTutorials;
class NetNotificationWnd;
class PanelPlayerTabs;
class ProfileController;
class QuitWnd;
class SearchMatchController;
class ShopController;
class SocialPlatformsHandler;
class TutorialPanel;
class WaitingWindow;
class WindowLineController;

// Conducts the main menu: when it starts, this lets each of its parts check in turn what to tell the player. Battles,
// friends, notices, offers and tutorials have a class of their own beside this one: MenuBattles and so on.
class MainMenuSceneController : public BaseBehaviour {
public:
    CLASS(MainMenuSceneController, BaseBehaviour)
    NEEDS(
        (ClientRpcController*) _clientRpcController,
        (GlobalController*) _globalController,
        (ProfileController*) _profileController,
        (SocialPlatformsHandler*) _socialPlatformsHandler,
        (Time*) _time,
        (TimeClientRpc*) _timeClientRpc,
        (Reference<AudioManager>) _audioManager,
        (Reference<BattlePointsRewardController>) _battlePointsRewardController,
        (Reference<ButtonsBottomAndMarksList>) _markList,
        (Reference<DailyBonusController>) _dailyBonusController,
        (Reference<DailyTasksController>) _dailyTasksController,
        (Reference<MenuBattles>) _battles,
        (Reference<MenuFriends>) _friends,
        (Reference<MenuNotices>) _notices,
        (Reference<MenuOffers>) _offers,
        (Reference<MenuTutorials>) _tutorials,
        (Reference<NetNotificationWnd>) _netNotificationWnd,
        (Reference<PanelPlayerTabs>) _pnlPlayerTabs,
        (Reference<QuitWnd>) _quitWnd,
        (Reference<SearchMatchController>) _searchMatchController,
        (Reference<ShopController>) _shopController,
        (Reference<TutorialPanel>) _tutorialPanel,
        (Reference<WaitingWindow>) _waitingWindow,
        (Reference<WindowLineController>) _windowLineController)
    FIELDS(
        (Link<SceneObject>) mainMenuLock,  // catches all touches while the menu starts
        (List<Link<Mark>>) battleTabsMarks)

    void RunStartUp();  // when the menu begins, and again after a lost connection has come back

    // Badges that no event keeps up to date
    void CheckBattleMarks();
    void CheckMailMarks();

    void OnWake() override;
    void OnBegin() override { RunStartUp(); }
    void OnFrame() override;

private:
    void GoBack();
    void OnPause(bool isPause);
    void UpdateTimers();
    void OnServerTime();
    void NotifyClanAboutNetworkStatus(bool isOnline);
};

}
