#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class ReferencesContainers;

// A squad that waits to enter its lane, and the seconds until then.
class SmallCardView : public BaseBehaviour {
public:
    CLASS(SmallCardView, BaseBehaviour)
    NEEDS((Reference<ReferencesContainers>) _referencesContainers)
    FIELDS((Link<Image>) mainImage, (Link<Text>) timerText, (Link<Image>) fillImage)

    void Init(Ref<CardDeployInfo> info);
};

}
