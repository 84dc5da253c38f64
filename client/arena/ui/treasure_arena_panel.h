#pragma once
#include "client/ui/points_pool.h"
#include "common/data/squad.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class Squad;
struct InitTreasureBattleDataArgs;

// The ammunition won in a treasure battle. It flies to its counter from where an enemy squad has fallen.
class TreasureArenaPanel : public BaseBehaviour {
public:
    CLASS(TreasureArenaPanel, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (class TreasureParamsList*) _treasureParamsList,
        (Reference<class SquadsController>) _squadsController,
        (Reference<class AudioManager>) _audioManager)
    FIELDS(
        (Link<GroupFader>) group,
        (Link<Text>) txtAmmo,
        (Link<SceneObject>) imgAmmoTarget,
        (const Template*) pointsFlyPrf,
        (Link<SceneObject>) poolPoints,    // hidden, with the icons that rest
        (Link<SceneObject>) showFlyPoint)  // in which they fly

    void FlyAmmo(SquadInfo::SquadType squadType, Vector3 position);

    void OnWake() override;
    void OnEnabled() override;

private:
    void OnInitTreasureBattleData(Ref<InitTreasureBattleDataArgs> args);
    void OnSquadDestroy(Squad& squad);
    int WorthOf(SquadInfo::SquadType squadType) const;
    void ShowAmmo(int count);

    PointsPool _ammoPool;
    int _ammo = 0;      // all that is won
    int _tempAmmo = 0;  // what the counter shows
};

}
