#include "common/localisation_settings.h"
#include "framework/assets/asset_bundle_loader.h"
#include "framework/json/json.h"
#include "framework/values/record_table.h"

namespace Kestrova::Client {

RECORD_TABLES(LocalisationSettings)

Ref<LocalisationSettings> LocalisationSettings::Load() {
    auto json = LoadTextAsset("localisationSettings.json", "common/base_db");
    return json.IsNull() ? nullptr : FromJson<LocalisationSettings>(json);
}

}
