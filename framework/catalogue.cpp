#include "framework/injection/catalogue.h"
#include "framework/anim_helpers.h"
#include "framework/assets/asset_bundle_loader.h"
#include "framework/core_object.h"
#include "framework/storage/cloud_storage.h"
#include "framework/storage/hash_code_provider.h"
#include "framework/timers/timer_manager.h"

namespace Vantrel {

CATALOGUE(Framework) {
    Component<CoreObject>();
    Component<AssetBundleLoader>();
    Component<AnimEventHelper>();
    Component<AnimEmbedObjectsHelper>();
    Singleton<JsonSerializationProvider, SerializationProvider>();
    Singleton<CloudStorage, Storage>("save");
    Singleton<TimestampHashCodeProvider, HashCodeProvider>();
    Each<TimerManager>();
}

}
