#pragma once
#include "common/base_behaviour.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// One of the clan's buildings
class BuildDonationIconElement : public BaseBehaviour {
public:
    CLASS(BuildDonationIconElement, BaseBehaviour)
    FIELDS(
        (Link<Image>) picture,
        (Link<Text>) txtLevel,
        (Link<SceneObject>) objRewardMark,    // its reward waits
        (Ref<Material>) notActiveMaterial)    // the look of one that isn't built yet

    void SetLevel(int level);
    void SetReward(bool isActive) { objRewardMark->SetActive(isActive); }
};

}
