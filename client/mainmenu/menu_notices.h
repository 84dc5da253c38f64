#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class AllChangedWindow;
class ClientRpcController;
class MenuUnlocks;
class NewsBannerWindow;
class NotificationController;
class PanelShopEmoji;
class Profile;
class ProfileController;
class RateUsWindow;
class SeasonRewardWindow;
class ShopList;
class TriggerSystem;

// What the menu tells by itself, apart from offers.
class MenuNotices : public BaseBehaviour {
public:
    CLASS(MenuNotices, BaseBehaviour)
    NEEDS(
        (ClientRpcController*) _clientRpcController,
        (MenuUnlocks*) _menuUnlocks,
        (NotificationController*) _notificationController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (ShopList*) _shopList,
        (Time*) _time,
        (TriggerSystem*) _triggerSystem,
        (Reference<AllChangedWindow>) _allChangedWindow,
        (Reference<NewsBannerWindow>) _newsBannerWindow,
        (Reference<PanelShopEmoji>) _panelShopEmoji,
        (Reference<RateUsWindow>) _rateUsWindow,
        (Reference<SeasonRewardWindow>) _seasonRewardWindow)

    void CheckRateUs();
    void CheckAllChangeUpdate();
    void CheckArenasChallenge();
    void CheckArenasChallenge(bool isReward);
    void CheckClanWarStatus();
    void CheckRentedCard();
    void CheckNewsBanner();
    void UpdateNewsBanner(String idNews, int64_t timeEnd);  // unless its time still runs
    void AddNewsBannerNewEvent(String idNews, int64_t timeEnd);
    void UpdateSeasonEndNotification();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void FindNews();
    bool LastsUntil(int64_t end) const;
};

}
