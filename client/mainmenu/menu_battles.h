#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

// Every battle that begins in the menu.
class MenuBattles : public BaseBehaviour {
public:
    CLASS(MenuBattles, BaseBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class GlobalController*) _globalController,
        (class ProfileController*) _profileController,
        (Time*) _time,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class SearchMatchController>) _searchMatchController,
        (Reference<class SearchMatchScreen>) _searchMatchScreen)
    CALLS(Play, PlayEvent, ResetFriendBattle)

    void Play();                          // if the deck is full; asks when there is no reward left today
    void PlayClickHandler(int modeEnum);  // 0 against a player, 1 against the computer
    void PlayEvent(int stage);            // of the running event
    static String GetArenaByStage(int stage);
    void PlayTryGermanDeck();
    void SwitchToTutorialArena();
    void SwitchToTutorialDirectControlArena();
    bool IsTutorialBattleActive();
    void SearchMatchEnable(bool isActive);
    void SearchMatchEnable(bool isActive, String arenaName);  // with a picture of that arena
    void CloseSearchMatch();  // however the player waits for the match
    void ChooseArena(String arenaName);  // of the developer panel
    void ResetFriendBattle();

    void OnWake() override { BuildUp(); }

private:
    bool CheckDeck();
    bool CheckReward();
    void LeaveForLesson(const char* scene);
};

}
