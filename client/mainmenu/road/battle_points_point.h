#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle_points.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

// A reward on the road of battle points. In the list of all rewards it also says what it is and how far away.
class BattlePointsPoint : public BaseBehaviour {
public:
    CLASS(BattlePointsPoint, BaseBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _references)
    FIELDS((Link<Image>) icon, (Link<Text>) name, (Link<Text>) battlePoints, (Link<SceneObject>) taken)

    void SetIcon(BattlePointsRewardType rewardType, String chestId);  // of a chest: what kind
    void Show(const BattlePointsRewardData& reward, bool isTaken);

    void OnWake() override { BuildUp(); }
};

}
