#include "common/localisation_settings.h"
#include "base/json/json.h"
#include "base/values/make_tables.h"
#include "common/find_by.h"
#include "framework/assets/asset_bundle_loader.h"

namespace Kestrova::Client {

RECORD_TABLES(LocalisationSettings)

Ref<LocalisationSettings> LocalisationSettings::Load() {
    auto json = LoadTextAsset("localisationSettings.json", "common/base_db");
    return json.IsNull() ? nullptr : FromJson<LocalisationSettings>(json);
}

String LocalisationSettings::GetLocale(const String& language) const {
    return FindBy(&Item::language, language, localeMap, &Item::localeKey);
}

String LocalisationSettings::GetLanguage(const String& localeKey) const {
    return FindBy(&Item::localeKey, localeKey, localeMap, &Item::language, "unknown");
}

bool LocalisationSettings::IsLanguageAllowDefault(const String& language) const {
    return FindBy(&Item::language, language, localeMap, &Item::availableDefault);
}

}
