#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine {
class Image;
class ScrollView;
class Text;
}
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class BattlePassScrollNextLevelSlot;
class BattlePassScrollSlot;
class BattlePassScrollSlotTrophy;
class ShopTimer;
struct BattlePassStartSeasonArgs;
struct GetBattlePassRewardDoneArgs;
struct GetBattlePassRewardPowerCardsArgs;
struct GetBattlePassSeasonTimeArgs;
struct GetChestLootBattlePassArgs;

// The road of a season: for each level that the player's medals reach there is a free reward and one of the pass, and
// behind the last level wait bunkers of ammunition. The server grants it all; this asks for it and shows what comes.
class BattlePassWindow : public WindowBehaviour {
public:
    CLASS(BattlePassWindow, WindowBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class BattlePassProfileController*) _battlePass,
        (class BattlePassRewardsList*) _rewardsList,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Time*) _time,
        (Reference<class BattlePassLevel0>) _level0Window,
        (Reference<class BattlePassSlotInfoWindow>) _slotInfoWindow,
        (Reference<class BattlePassStartedWindow>) _startedWindow,
        (Reference<class ChestRewardPopupWindow>) _chestRewardWindow,
        (Reference<class GetPowerCardsWindow>) _powerCardsWindow,
        (Reference<class HorizontalScrollSnap>) _pager,
        (Reference<class MenuOffers>) _menuOffers,
        (Reference<class MenuPanelTopAdditional>) _topPanel,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class ReferencesContainers>) _references)
    FIELDS(
        (Link<Text>) seasonNumber,
        (Link<Text>) seasonName,
        (Link<SceneObject>) seasonEnd,    // says that no season runs
        (Link<SceneObject>) seasonTime,   // and this for how long one does,
        (Link<ShopTimer>) timer,          // on which it stands
        (Link<Text>) medals,              // on the way to the next level
        (Link<Image>) medalsFill,
        (Link<Text>) nextLevel,
        (Link<ScrollView>) scroll,
        (Link<BattlePassScrollSlot>) levelSlot,  // hidden; each level has a copy
        (Link<BattlePassScrollNextLevelSlot>) nextLevelSlot,
        (Link<BattlePassScrollSlotTrophy>) trophySlot)
    CALLS(BattlePassClick)

    Event<> onCloseAction;  // for the next time that it hides, and only for that

    void Init() override;
    void Hide() override;
    void UpdateWindow();
    void UpdatePanel();              // tells MenuPanelTopAdditional how far the player has come
    void BattlePassClick();          // of the menu's button
    void ShowBattePassScrollAnim();  // all that there is to win, the first time

    void ClickReward(int slotNumber, bool isFree);
    void BuyNextLevel();

    void OnEnabled() override;
    void OnBegin() override;

private:
    // On the way from one threshold to the next
    struct Progress {
        String medals, level;
        float fill;
    };
    Progress GetProgress() const;

    void FillLevels();
    void PlaceNextLevel();
    float PlaceOfPlayer() const;
    int PriceOfNextLevel() const;
    void Explain(int slotNumber, bool isFree);

    void GetChestLootBattlePass(Ref<GetChestLootBattlePassArgs> args);
    void GetBattlePassRewardPowerCards(Ref<GetBattlePassRewardPowerCardsArgs> args);
    void GetBattlePassRewardDone(Ref<GetBattlePassRewardDoneArgs> args);
    void OnGetBattlePassSeasonTime(Ref<GetBattlePassSeasonTimeArgs> args);
    void BattlePassStartSeason(Ref<BattlePassStartSeasonArgs> args);
    void BattlePassStopSeason();
    void CheckBattlePassStartSeason();
    void CheckSeason();

    std::vector<BattlePassScrollSlot*> _slots;  // by level
    bool _isInit = false;
};

}
