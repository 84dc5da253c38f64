#pragma once
#include "common/assetbundles/bundle_queues.h"

namespace Kestrova::Client {

// Lists in the log what the content server has. Where that can't be reached, LoadBaseContent loads what the cache has.
class TestLoader : public Component, public BundleQueues {
public:
    CLASS(TestLoader, Component)

    void OnWake() override;

private:
    Routine ManifestLoader();
};

}
