#include "common/assetbundles/test_loader.h"
#include "common/assetbundles/tester.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(AssetBundles) {
    Component<AssetBundleManagerBehaviour>();
    Component<Tester>();
    Component<TestLoader>();
}

}
