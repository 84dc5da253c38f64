#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle_points.h"
#include "common/data/loot.h"
#include "common/data/mail.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
}
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class BattlePointsPoint;

// What new arenas have brought. Each chest is kept until its arena is shown, which may be after the next battle.
class ArenaChests : public Object {
public:
    CLASS(ArenaChests, Object)
    Map<String, OpenChestRewardInfo> chests;  // by the arena's reward
};

// The road of rewards for battle points, as a bar from one arena to the next. It asks the server for every reward that
// the player has reached, and shows him each one once: what he gets or may do now flies from the road to its button.
class BattlePointsRewardController : public BaseBehaviour {
public:
    CLASS(BattlePointsRewardController, BaseBehaviour)
    NEEDS(
        (ArenaChests*) _arenaChests,
        (class BattlePointsRewardList*) _rewardList,
        (class GlobalController*) _globalController,
        (class OfferCommonParamsList*) _offers,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Time*) _time,
        (Reference<class BattlePointsDetailsWindow>) _detailsWindow,
        (Reference<class BattlePointsFlyWindow>) _flyWindow,
        (Reference<class BattlePointsRewardWnd>) _rewardWindow,
        (Reference<class ButtonsBottomAndMarksList>) _markList,
        (Reference<class MenuOffers>) _menuOffers,
        (Reference<class OfferCommonWindow>) _offerCommonWindow,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class TryGermanDeckWindow>) _tryGermanDeckWindow,
        (Reference<class WindowLineController>) _windowLineController)
    FIELDS(
        (Link<SceneObject>) activeObj,    // all that is to be seen
        (Link<Image>) fill,
        (Link<SceneObject>) noArenaIcon,  // the last arena is behind him
        (Link<Text>) score,
        (Link<SceneObject>) points,       // as long as the bar, for what stands on it
        (Link<BattlePointsPoint>) point)  // hidden; each reward that is shown has a copy
    CALLS(ChangeWindowState)

    void Init();
    void SetActivePanel(bool isActive);
    void ChangeWindowState();  // opens and closes the list of all rewards
    bool IsBusy() const;       // rewards are shown, or may be in a moment

    void OnEnabled() override;
    void OnWake() override;

private:
    void CheckGetReward(Ref<BattlePointsRewardProfile> profile, int battlePoints);
    void AskFor(List<String> ids);
    void ShowChest(ChestType type, Ref<LootFromChestData> loot, MailSourceType source);
    void SetStartParams(int battlePoints);
    float GetPointPosX(int battlePoints) const;

    // What was taken, but the player has not seen yet
    Ref<BattlePointsRewardData> NextToShow() const;
    bool IsShowing() const;
    void TryFlyPoint();
    void GoOn();
    void ShowOffer(const BattlePointsRewardData& reward, SceneObject* shown);
    void Confirm(String id);

    int _start = 0, _size = 200;  // of the bar, in battle points
    RoutineHandle _asking = 0;
    double _lastAsked = -1;
    double _expectedUntil = 0;  // an answer
    bool _isDeckAsked = false;
};

}
