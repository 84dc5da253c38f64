#pragma once
#include "base/values/map.h"
#include "client/ui/open_close_screen.h"
#include "common/base_behaviour.h"
#include "common/data/treasure.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class AnalyticsController;
class BuyCrateWindow;
class ButtonColor;
class ClientRpcController;
class GuideWindow;
class HorizontalScrollSnap;
class LineTextInfoStack;
class MenuUnlocks;
class NotificationWnd;
class OpenCrateWindow;
class PanelTreasureInfoIcon;
class Profile;
class ProfileController;
class ReferencesContainers;
class SearchMatchController;
class ServerRequests;
class ShopTimer;
class TreasureDeckWindow;
class TreasureItem;
class TreasureParamsList;
class TreasureProfileController;
class TriggerSystem;
class WaitingWindow;
struct ReceiveTreasureRewardArgs;

// The treasure hunt, a page of the battle screen. Battles with a deck of its own bring the ammo that opens one treasure
// after the other; once through all of them, the player gets a star, and they ask for more. Some battles are free each
// time, further ones cost dog tags.
class TreasureTab : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(TreasureTab, BaseBehaviour)
    NEEDS(
        (AnalyticsController*) _analyticsController,
        (ClientRpcController*) _clientRpcController,
        (MenuUnlocks*) _menuUnlocks,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (ServerRequests*) _serverRequests,
        (Time*) _time,
        (TreasureParamsList*) _treasureParamsList,
        (TreasureProfileController*) _treasureProfileController,
        (TriggerSystem*) _triggerSystem,
        (Reference<BuyCrateWindow>) _buyCrateWindow,
        (Reference<GuideWindow>) _guideWindow,
        (Reference<HorizontalScrollSnap>) _pager,
        (Reference<LineTextInfoStack>) _lineTextInfoStack,
        (Reference<NotificationWnd>) _notificationWnd,
        (Reference<OpenCrateWindow>) _openCrateWindow,
        (Reference<ReferencesContainers>) _referencesContainers,
        (Reference<SearchMatchController>) _searchMatchController,
        (Reference<TreasureDeckWindow>) _treasureDeckWindow,
        (Reference<WaitingWindow>) _waitingWindow)
    FIELDS(
        (Link<TreasureItem>) treasure,                     // each one gets a copy
        (List<Link<PanelTreasureInfoIcon>>) treasureIcons,  // in the order of play
        (List<Link<SceneObject>>) stars,
        (Link<ButtonColor>) playBtn,
        (Link<ButtonColor>) deckBtn,
        (Link<Text>) nationText,
        (Link<Text>) battlesText,
        (Link<SceneObject>) battlesCounter,
        (Link<SceneObject>) dogTagIcon,
        (Link<Text>) dogTagPrice,
        (Link<ShopTimer>) resetTimer)  // until the free battles are there again
    CALLS(TryPlay, OpenDeck, ShowGuide, GetChestRewardInfo)

    void TryPlay();
    void OpenDeck();
    void ShowGuide();
    void GetChestRewardInfo();  // what such a chest can hold

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void PreOpen() override;
    void PostOpen() override {}
    void PreClose() override {}
    void PostClose() override;

private:
    TreasureProfile& Hunt() const;
    const TreasureParams& Rules() const;
    bool IsDone() const;  // no more stars to be had
    int Price() const;

    void OnSetTreasureInformation();
    void GenerateTreasure();
    void SetTreasureStageState();
    void ShowTreasure(TreasureItem& item, PanelTreasureInfoIcon& icon);
    void SetBattles();
    void SetTimerResetTreasureBattle();
    void EndResetTreasureBattle();
    void OnGetTreasureReward(String treasureId);
    void OnReceiveTreasureReward(Ref<ReceiveTreasureRewardArgs> args);
    void OnShowCommonChestInfo(Ref<struct ShowCommonChestInfoClientArgs> args);
    void FindBattle();
    void OfferDogTags(int price);

    Map<String, TreasureItem*> _treasuresItem;  // by id, in the order of play
};

}
