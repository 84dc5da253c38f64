#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// A squad that waits to enter its lane, and the seconds until then.
class SmallCardView : public BaseBehaviour {
public:
    CLASS(SmallCardView, BaseBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS((Link<Image>) mainImage, (Link<Text>) timerText, (Link<Image>) fillImage)

    void Init(Ref<CardDeployInfo> info);
};

}
