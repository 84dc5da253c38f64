#pragma once
#include "common/assetbundles/bundle_queues.h"

namespace Kestrova::Client {

// Lists in the log what the content server has, without loading any of it.
class TestLoader : public Component, public BundleQueues {
public:
    CLASS(TestLoader, Component)

    void OnWake() override;

private:
    Routine ManifestLoader();
};

}
