#pragma once
#include "base/values/date_time.h"
#include "client/mainmenu/tabs/menu_page.h"
#include "common/data/chest.h"
#include "common/data/event.h"
#include "common/data/mail.h"
#include "common/data/reward.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/text.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class EventAlpsMenuController;
class EventDeathTimeController;
class EventNoneMenuController;
class EventRatesMenuController;
struct LootFromChestData;
struct SetNewEventArgs;
struct UpdateDtBestTimesArgs;

// The events page of the battle screen. One event runs at a time: "DeathTime" (hold out as long as you can), "Alps" (five
// passes) or "Rates" (leagues, with a bet). The page shows where the player stands in it and leads into its battles. What
// he has earned is claimed by itself, and when the event is over, the next one is asked for.
class EventController : public MenuPage {
public:
    CLASS(EventController, MenuPage)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (class NotificationController*) _notificationController,
        (class Profile*) _profile,
        (class ServerRequests*) _server,
        (Time*) _time,
        (Reference<class BattlePointsRewardController>) _road,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<class LostRewardWnd>) _lostRewardWnd,
        (Reference<class MenuBattles>) _menuBattles,
        (Reference<class MenuNotices>) _menuNotices,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class PanelShopSpecial>) _panelShopSpecial,
        (Reference<class StartEventWindow>) _startEventWindow,
        (Reference<class WindowLineController>) _windowLineController)
    FIELDS(
        (Link<GroupFader>) content,
        (Link<Text>) eventName,
        (Link<EventDeathTimeController>) eventDeathTime,  // a panel for each kind, and one for none
        (Link<EventAlpsMenuController>) eventAlps,
        (Link<EventRatesMenuController>) eventRates,
        (Link<EventNoneMenuController>) eventNone,
        (float, 0.3f) fadeSpeed)  // in seconds
    CALLS(PlayEvent)

    EventController() : MenuPage("unlock_events") {}

    static constexpr int64_t ADDITIONAL_EVENT_TIME = 5000;  // milliseconds after its end, for the server to know it

    Event<> OnUpdateSeeEvent;  // the player has looked at the current event

    void CheckEventState();
    void CheckOldEventReward();  // of an event that is over
    void UpdateEvent();          // asks how it stands, or for the next one

    void PlayEvent();
    void TryPlayAlpsEvent(int stage);  // asks first
    void ShowGameEventWinReword(String nameGameEvent);  // takes what an event of the arenas has brought

    void OnEnabled() override;
    void OnBegin() override;

protected:
    void Open() override;

private:
    Ref<PlayerEventProfileFixed> Current() const;  // none before the server has told of one
    bool Is(const char* eventId) const;
    Ref<EventNextInfo> Next() const;  // none when no event follows
    TimeSpan Left(int64_t end, int64_t serverTime) const;
    bool IsOver() const;

    void InitEventWnd(int64_t serverTime);
    void StopCountdowns();
    void ShowPanel(const Component& panel, const char* title);
    void ShowDeathTime(TimeSpan left, int64_t end);
    void SetEventNone(int64_t end, int64_t serverTime);
    void StopWaitingForMatch();
    void ShowBattleResult();
    void OnSetNewEvent(Ref<SetNewEventArgs> args);
    void EventTimerEnd();
    void UpdateDtBestTimes(Ref<UpdateDtBestTimesArgs> args);
    void AskForBestTimes();
    void UpdateNotification();
    void SetIsSeeEvent();
    void SendNeedAnalytics();

    bool HasDeathTimeReward() const;
    bool HasAlpsReward() const;
    void Claim(bool isOfferNext);
    Routine ClaimInTurn(bool isOfferNext);
    void SendGetRewardEvent();
    void GetRewardChest(ChestType type, Ref<LootFromChestData> loot, MailSourceType);
    void GetRewardChestUnsuccess();
    void TryShowOfferDT();

    bool IsRentedCardWithoutPlace() const;

    RoutineHandle _claiming = 0;
};

}
