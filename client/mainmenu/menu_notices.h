#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

// What the menu tells by itself, apart from offers.
class MenuNotices : public BaseBehaviour {
public:
    CLASS(MenuNotices, BaseBehaviour)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class MenuUnlocks*) _menuUnlocks,
        (class NotificationController*) _notificationController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ShopList*) _shopList,
        (Time*) _time,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class AllChangedWindow>) _allChangedWindow,
        (Reference<class NewsBannerWindow>) _newsBannerWindow,
        (Reference<class PanelShopEmoji>) _panelShopEmoji,
        (Reference<class RateUsWindow>) _rateUsWindow,
        (Reference<class SeasonRewardWindow>) _seasonRewardWindow)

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
