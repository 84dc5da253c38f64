#pragma once
#include <functional>
#include "common/base_behaviour.h"
#include "common/data/offer.h"
#include "framework/injection/reference.h"

namespace Vantrel {
class Time;
class TimeClientRpc;
}

namespace Kestrova::Client {

class AnalyticsController;
class AudioManager;
class ClientRpcController;
class GlobalController;
class NetNotificationWnd;
class NotificationWnd;
class Profile;
class ProfileController;
class QuitWnd;
class SearchMatchController;
class SearchMatchScreen;
class ShopController;
class TriggerSystem;
class WaitingWindow;
class WindowLineController;

// Conducts the main menu: what it checks and opens by itself, and every battle that begins in it.
//
// One source file per subject: main_menu_scene_controller.cpp, menu_battles.cpp, menu_friends.cpp, menu_notices.cpp,
// menu_offers.cpp, menu_tutorials.cpp.
class MainMenuSceneController : public BaseBehaviour {
public:
    CLASS(MainMenuSceneController, BaseBehaviour)
    NEEDS(
        (AnalyticsController*) _analyticsController,
        (ClientRpcController*) _clientRpcController,
        (GlobalController*) _globalController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (Time*) _time,
        (TimeClientRpc*) _timeClientRpc,
        (TriggerSystem*) _triggerSystem,
        (Reference<AudioManager>) _audioManager,
        (Reference<NetNotificationWnd>) _netNotificationWnd,
        (Reference<NotificationWnd>) _notificationWnd,
        (Reference<QuitWnd>) _quitWnd,
        (Reference<SearchMatchController>) _searchMatchController,
        (Reference<SearchMatchScreen>) _searchMatchScreen,
        (Reference<ShopController>) _shopController,
        (Reference<WaitingWindow>) _waitingWindow,
        (Reference<WindowLineController>) _windowLineController)
    CALLS(Play, PlayEvent, ResetFriendBattle)

    // Both run when the menu begins, and again after a lost connection has come back.
    virtual void OnActivateInit() {}
    virtual void RunStartUp();

    // Into a battle
    virtual void Play();                     // if the deck is full; asks when there is no reward left today
    void PlayClickHandler(int modeEnum);     // 0 against a player, 1 against the computer
    void PlayEvent(int stage);               // of the running event
    static String GetArenaByStage(int stage);
    void PlayTryGermanDeck();
    void SwitchToTutorialArena();
    void SwitchToTutorialDirectControlArena();
    bool IsTutorialBattleActive();
    void SearchMatchEnable(bool isActive);
    void SearchMatchEnable(bool isActive, String arenaName);  // with a picture of that arena
    void CloseSearchMatch() { SearchMatchEnable(false); }
    void ChooseArena(String arenaName);      // of the developer panel
    void ResetFriendBattle();

    // Badges
    void InitBattleMarks();
    void CheckBattleMarks();
    void CheckMailMarks();

    // What the menu tells by itself
    void CheckRateUs();
    void CheckAllChangeUpdate();
    void CheckRewardForInvitingFriend();
    void CheckNewsBanner();
    void UpdateNewsBanner(String idNews, int64_t timeEnd);  // unless its time still runs
    void AddNewsBannerNewEvent(String idNews, int64_t timeEnd);
    void UpdateSeasonEndNotification();
    void CheckArenasChallenge();
    void CheckArenasChallenge(bool isReward);
    void CheckClanWarStatus();
    void CheckRentedCard();

    // Offers
    void CheckOfferBattlePass(int levelPlayer);  // -1: whatever the player's is
    void UpdateBattlePassBtnOfferStates(int levelPlayer);
    void ShowOfferCommonAfterFlyPoint(OfferCommonInfo::OfferType offerType, std::function<void()> actionPurchase,
                                      std::function<void()> actionClose);
    void CheckTryGermanDeck();
    void CheckActiveBtnTryGermanDeck();
    void SetEndOfferTryGermanDeck();
    void EndOfferTimer();
    void ShowTryGermanDeckWindow();
    void ShowTryGermanDeckAfterFlyPoint(std::function<void()> actionClose);
    void SetBlackBackTryGermanDeck(bool visible);

    // Friend requests, one after the other
    void CheckInviteFriends();

    // Tutorials
    void CheckTutorial();
    void CheckTutorialDirectControl();
    void CheckTutorialDirectControlButton();
    void OpenTutorialDirectControlWindow();
    void SkipTutorial();

    void OnWake() override;
    void OnEnabled() override { OnActivateInit(); }
    void OnBegin() override { RunStartUp(); }
    void OnFrame() override;

private:
    void GoBack();
    void OnPause(bool isPause);
    void UpdateTimers();
    void OnServerTime();
    void NotifyClanAboutNetworkStatus(bool isOnline);

    bool CheckDeck();
    bool CheckReward();
    void ConfirmByHand();
    void LeaveForLesson(const char* scene);
};

}
