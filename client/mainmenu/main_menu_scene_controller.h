#pragma once
#include <functional>
#include "client/common/chests/loot.h"
#include "common/base_behaviour.h"
#include "common/data/offer.h"
#include "framework/injection/reference.h"

namespace Engine { class Text; }
namespace Vantrel {
class Time;
class TimeClientRpc;
}

namespace Kestrova::Client {

class AllChangedWindow;
class AnalyticsController;
class AudioManager;
class ArenasInfoWindow;
class BattleController;
class BattlePassProfileController;
class BattlePointsRewardController;
class ButtonClickHandler;
class ButtonsBottomAndMarksList;
class CardSlotMachinePanel;
class ChangeNameWindow;
class ClientRpcController;
class DailyBonusController;
class DailyController;
class DailyTasksController;
class GlobalController;
class LineTextInfoStack;
class Mark;
class MenuChestController;
class MenuPanelTopAdditional;
class MenuParamsListController;
class MenuTutorialDirectControlWindow;
class MenuUnlocks;
class NetNotificationWnd;
class NewsBannerWindow;
class NotificationController;
class NotificationWnd;
class OfferBtnAction;
class OfferCommonWindow;
class OpenCrateWindow;
class PanelBattleTabs;
class PanelPlayerTabs;
class PanelShopEmoji;
class PanelShopSpecial;
class Profile;
class ProfileController;
class QuitWnd;
class RateUsWindow;
class SearchMatchController;
class SearchMatchScreen;
class SeasonRewardWindow;
class ShopController;
class ShopList;
class ShopTimer;
class SocialPlatformsHandler;
class TriggerSystem;
class TryGermanDeckWindow;
class TutorialPanel;
class WaitingWindow;
class WindowLineController;
enum class TriggerBoolParameters : int;
struct BuyOfferSaleSuccessfullyArgs;
struct PlayerUserData;

// Conducts the main menu: what it checks and opens by itself, and every battle that begins in it.
//
// One source file per subject: main_menu_scene_controller.cpp has the start, menu_battles.cpp, menu_friends.cpp,
// menu_notices.cpp, menu_offers.cpp, menu_payer_rank.cpp and menu_tutorials.cpp the rest.
class MainMenuSceneController : public BaseBehaviour {
public:
    CLASS(MainMenuSceneController, BaseBehaviour)
    NEEDS(
        (AnalyticsController*) _analyticsController,
        (BattlePassProfileController*) _battlePassProfileController,
        (ClientRpcController*) _clientRpcController,
        (GlobalController*) _globalController,
        (MenuParamsListController*) _menuParamsListController,
        (MenuUnlocks*) _menuUnlocks,
        (NotificationController*) _notificationController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (ShopList*) _shopList,
        (SocialPlatformsHandler*) _socialPlatformsHandler,
        (Time*) _time,
        (TimeClientRpc*) _timeClientRpc,
        (TriggerSystem*) _triggerSystem,
        (Reference<AllChangedWindow>) _allChangedWindow,
        (Reference<AudioManager>) _audioManager,
        (Reference<BattleController>) _battleController,
        (Reference<BattlePointsRewardController>) _battlePointsRewardController,
        (Reference<ArenasInfoWindow>) _arenasInfoWindow,
        (Reference<ButtonsBottomAndMarksList>) _markList,
        (Reference<CardSlotMachinePanel>) _cardSlotMachinePanel,
        (Reference<ChangeNameWindow>) _changeNameWindow,
        (Reference<DailyBonusController>) _dailyBonusController,
        (Reference<DailyController>) _dailyController,
        (Reference<DailyTasksController>) _dailyTasksController,
        (Reference<LineTextInfoStack>) _lineTextInfoStack,
        (Reference<MenuChestController>) _menuChestController,
        (Reference<MenuPanelTopAdditional>) _menuPanelTopAdditional,
        (Reference<MenuTutorialDirectControlWindow>) _menuTutorialDirectControlWindow,
        (Reference<NetNotificationWnd>) _netNotificationWnd,
        (Reference<NewsBannerWindow>) _newsBannerWindow,
        (Reference<NotificationWnd>) _notificationWnd,
        (Reference<OfferCommonWindow>) _offerCommonWindow,
        (Reference<OpenCrateWindow>) _openCrateWindow,
        (Reference<PanelBattleTabs>) _panelBattleTabs,
        (Reference<PanelPlayerTabs>) _pnlPlayerTabs,
        (Reference<PanelShopEmoji>) _panelShopEmoji,
        (Reference<PanelShopSpecial>) _panelShopSpecial,
        (Reference<QuitWnd>) _quitWnd,
        (Reference<RateUsWindow>) _rateUsWindow,
        (Reference<SearchMatchController>) _searchMatchController,
        (Reference<SearchMatchScreen>) _searchMatchScreen,
        (Reference<SeasonRewardWindow>) _seasonRewardWindow,
        (Reference<ShopController>) _shopController,
        (Reference<TryGermanDeckWindow>) _tryGermanDeckWindow,
        (Reference<TutorialPanel>) _tutorialPanel,
        (Reference<WaitingWindow>) _waitingWindow,
        (Reference<WindowLineController>) _windowLineController)
    FIELDS(
        (Link<SceneObject>) mainMenuLock,                // catches all touches while the menu starts
        (Link<ButtonClickHandler>) btnTryGermanDeck,     // these four belong to the shop's special offers
        (Link<Text>) txtTryGermanDeck,
        (Link<ShopTimer>) timerEndOffer,
        (Link<OfferBtnAction>) battlePassOfferBtn,
        (Link<ButtonClickHandler>) btnTutorialDirectControl,
        (List<Link<Mark>>) battleTabsMarks)
    CALLS(Play, PlayEvent, CheckInviteFriends, ResetFriendBattle, SkipTutorial, ShowTryGermanDeckWindow,
          OpenTutorialDirectControlWindow)

    // Both run when the menu begins, and again after a lost connection has come back.
    virtual void OnActivateInit();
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

    // Badges that no event keeps up to date
    void CheckBattleMarks();
    void CheckMailMarks();

    // What the menu tells by itself
    void CheckRateUs();
    void CheckAllChangeUpdate();
    void CheckNewsBanner();
    void UpdateNewsBanner(String idNews, int64_t timeEnd);  // unless its time still runs
    void AddNewsBannerNewEvent(String idNews, int64_t timeEnd);
    void UpdateSeasonEndNotification();
    void CheckArenasChallenge();
    void CheckArenasChallenge(bool isReward);
    void CheckClanWarStatus();
    void CheckRentedCard();
    void CheckRankPayer();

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

    // Friends
    void CheckInviteFriends();  // their requests, one after the other
    void CheckRewardForInvitingFriend();

    // Tutorials
    void CheckTutorial();
    void CheckTutorialDirectControl();
    void CheckTutorialDirectControlButton();
    void OpenTutorialDirectControlWindow();
    void SkipTutorial();

    void OnWake() override;
    void OnEnabled() override;
    void OnBegin() override { RunStartUp(); }
    void OnFrame() override;
    void OnDisabled() override { StopSyncRoutine(); }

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

    void FindNews();
    bool LastsUntil(int64_t end) const;

    void LaunchSyncRoutine();
    void StopSyncRoutine();
    Routine SyncRankPayer();

    TryGermanDeckInfo::TryGermanDeckState& StateOfGermanDeck();
    void TellAboutGermanDeck(const char* what);
    void ShowTryGermanDeckAfterPlay();
    void SetCooldownTryGermanDeck();
    void ShowTimedGermanDeck(std::function<void()> actionClose);
    void OnBuyGermanDeckSuccessfully();
    void OnBuyOfferSaleSuccessfully(Ref<BuyOfferSaleSuccessfullyArgs> args);

    void AnswerFriendRequest(Ref<PlayerUserData> player, const char* answer, Ref<Record> args, const char* textId);
    int RewardForInvitedFriends() const;
    void OnShowRewardForInvitingFriend();
    void HideRewardForInvitingFriend();

    bool Is(TriggerBoolParameters flag, bool value) const;
    void Set(TriggerBoolParameters flag, bool value);
    void EndTutorial(String name);
    void EndTutorialDirectControl();
    void SkipTutorialAccept();

    std::function<void()> _actionCloseTryGermanDeck;
    RoutineHandle _syncRoutine = 0;
};

}
