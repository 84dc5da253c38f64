#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Storage; }

namespace Kestrova::Client {

class ButtonClickHandler;
enum class TriggerBoolParameters : int;

// Where the player stands in the guided menu, and the lesson about leading squads by hand.
class MenuTutorials : public BaseBehaviour {
public:
    CLASS(MenuTutorials, BaseBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Storage*) _storage,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class ArenasInfoWindow>) _arenasInfoWindow,
        (Reference<class BattleController>) _battleController,
        (Reference<class BattlePointsRewardController>) _battlePointsRewardController,
        (Reference<class CardSlotMachinePanel>) _cardSlotMachinePanel,
        (Reference<class ChangeNameWindow>) _changeNameWindow,
        (Reference<class DailyBonusController>) _dailyBonusController,
        (Reference<class DailyController>) _dailyController,
        (Reference<class MainMenuSceneController>) _menu,
        (Reference<class MenuChestController>) _menuChestController,
        (Reference<class MenuNotices>) _menuNotices,
        (Reference<class MenuTutorialDirectControlWindow>) _menuTutorialDirectControlWindow,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class WaitingWindow>) _waitingWindow)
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
    bool SendName(String name);
    void NameIsAccepted();
    void NameIsRefused();
    void ForgetSentName();
    void EndTutorial(String name);
    void ReturnToAccount();
    void AddMissedCards();
    void EndTutorialDirectControl();
    void SkipTutorialAccept();

    std::shared_ptr<void> cover;  // until the scene ends
};

}
