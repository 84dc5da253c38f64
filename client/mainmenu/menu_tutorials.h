#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class AnalyticsController;
class ArenasInfoWindow;
class BattleController;
class BattlePointsRewardController;
class ButtonClickHandler;
class CardSlotMachinePanel;
class ChangeNameWindow;
class ClientRpcController;
class DailyBonusController;
class DailyController;
class GlobalController;
class MainMenuSceneController;
class MenuChestController;
class MenuNotices;
class MenuTutorialDirectControlWindow;
class NotificationWnd;
class PanelBattleTabs;
class Profile;
class ProfileController;
class TriggerSystem;
class WaitingWindow;
enum class TriggerBoolParameters : int;

// Where the player stands in the guided menu, and the lesson about leading squads by hand.
class MenuTutorials : public BaseBehaviour {
public:
    CLASS(MenuTutorials, BaseBehaviour)
    NEEDS(
        (AnalyticsController*) _analyticsController,
        (ClientRpcController*) _clientRpcController,
        (GlobalController*) _globalController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (TriggerSystem*) _triggerSystem,
        (Reference<ArenasInfoWindow>) _arenasInfoWindow,
        (Reference<BattleController>) _battleController,
        (Reference<BattlePointsRewardController>) _battlePointsRewardController,
        (Reference<CardSlotMachinePanel>) _cardSlotMachinePanel,
        (Reference<ChangeNameWindow>) _changeNameWindow,
        (Reference<DailyBonusController>) _dailyBonusController,
        (Reference<DailyController>) _dailyController,
        (Reference<MainMenuSceneController>) _menu,
        (Reference<MenuChestController>) _menuChestController,
        (Reference<MenuNotices>) _menuNotices,
        (Reference<MenuTutorialDirectControlWindow>) _menuTutorialDirectControlWindow,
        (Reference<NotificationWnd>) _notificationWnd,
        (Reference<PanelBattleTabs>) _panelBattleTabs,
        (Reference<WaitingWindow>) _waitingWindow)
    FIELDS((Link<ButtonClickHandler>) btnTutorialDirectControl)
    CALLS(SkipTutorial, OpenTutorialDirectControlWindow)

    void CheckTutorial();
    void CheckTutorialDirectControl();
    void CheckTutorialDirectControlButton();
    void OpenTutorialDirectControlWindow();
    void SkipTutorial();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    bool Is(TriggerBoolParameters flag, bool value) const;
    void Set(TriggerBoolParameters flag, bool value);
    void EndTutorial(String name);
    void AddMissedCards();
    void EndTutorialDirectControl();
    void SkipTutorialAccept();

    std::shared_ptr<void> cover;  // until the scene ends
};

}
