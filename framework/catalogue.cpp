#include "framework/injection/catalogue.h"
#include "framework/assets/asset_bundle_loader.h"
#include "framework/core_object.h"
#include "framework/rpc/rpc_client_factory.h"
#include "framework/storage/cloud_storage.h"

namespace Vantrel {

CATALOGUE(Framework) {
    Component<CoreObject>();
    Component<AssetBundleLoader>();
    Singleton<CloudStorage, Storage>();
}

}
