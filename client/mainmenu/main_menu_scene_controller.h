#pragma once
#include "base/values/list.h"
#include "client/mainmenu/marks/mark.h"
#include "framework/injection/reference.h"

namespace Vantrel {
class Time;
class TimeClientRpc;
}

namespace Kestrova::Client {

// Conducts the main menu: when it starts, this lets each of its parts check in turn what to tell the player. Battles,
// friends, notices, offers and tutorials have a class of their own beside this one: MenuBattles and so on.
class MainMenuSceneController : public BaseBehaviour {
public:
    CLASS(MainMenuSceneController, BaseBehaviour)
    NEEDS(
        (class AccountDeletion*) _accountDeletion,
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (class ProfileController*) _profileController,
        (class SocialPlatformsHandler*) _socialPlatformsHandler,
        (Time*) _time,
        (TimeClientRpc*) _timeClientRpc,
        (Reference<class AudioManager>) _audioManager,
        (Reference<class BattlePointsRewardController>) _battlePointsRewardController,
        (Reference<class ButtonsBottomAndMarksList>) _markList,
        (Reference<class DailyBonusController>) _dailyBonusController,
        (Reference<class DailyTasksController>) _dailyTasksController,
        (Reference<class MenuBattles>) _battles,
        (Reference<class MenuFriends>) _friends,
        (Reference<class MenuNotices>) _notices,
        (Reference<class MenuOffers>) _offers,
        (Reference<class MenuTutorials>) _tutorials,
        (Reference<class NetNotificationWnd>) _netNotificationWnd,
        (Reference<class PanelPlayerTabs>) _pnlPlayerTabs,
        (Reference<class QuitWnd>) _quitWnd,
        (Reference<class SearchMatchController>) _searchMatchController,
        (Reference<class ShopController>) _shopController,
        (Reference<class WaitingWindow>) _waitingWindow,
        (Reference<class WindowLineController>) _windowLineController)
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
