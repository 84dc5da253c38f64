#pragma once
#include "common/base_behaviour.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// A loading screen that brings the content up to date before there are any services, and then starts these.
class Tester : public BaseBehaviour {
public:
    CLASS(Tester, BaseBehaviour)
    FIELDS((Link<Image>) progressBarImage, (Link<Text>) progressBarText)

    void OnWake() override;
    void OnProgressChanged(float progress);

private:
    void OnBundlesReady();
};

}
