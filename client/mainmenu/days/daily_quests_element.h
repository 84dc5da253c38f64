#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "common/data/daily.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Kestrova::Client {

class DailyRewardElement;

// A quest with a star for each level. One that can be taken comes first.
class DailyQuestsElement : public BaseBehaviour {
public:
    CLASS(DailyQuestsElement, BaseBehaviour)
    FIELDS(
        (Link<Text>) title,
        (Link<Text>) actionsCount,
        (Link<Image>) progressImage,
        (Link<SceneObject>) backProgress,    // the two looks: to be done,
        (Link<SceneObject>) backDoneReward,  // and done with its last level
        (Link<SceneObject>) rewardParent,
        (Link<DailyRewardElement>) reward,
        (Link<Button>) claimBtn,
        (List<Link<SceneObject>>) stars)
    CALLS(Claim)

    void Init(const DailyQuestsProfileElement& quest, int questLevel, bool isRewardTaken);
    void SetRewardTaken() { SetClaimable(false); }

    Event<String> OnClaim;  // with the quest's id

private:
    void SetClaimable(bool isClaimable);
    void Claim() { OnClaim(_questId); }

    String _questId;
};

}
