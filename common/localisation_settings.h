#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

// Which languages the game speaks and which of them a device gets by itself.
struct LocalisationSettings : Record {
    MESSAGE(Item,
        (String) language,        // of the device: "en"
        (String) localeKey,       // of the table of texts
        (bool) availableDefault); // may the device's language choose it?

    RECORD(LocalisationSettings,
        (String) defaultLocale,
        (bool) forceDefaultLocale,  // whatever the device speaks
        (List<Ref<Item>>) localeMap)

    String GetLocale(const String& language) const;     // none for a language that the game doesn't speak
    String GetLanguage(const String& localeKey) const;  // or "unknown"
    bool IsLanguageAllowDefault(const String& language) const;

    // From the asset "localisationSettings", or none.
    static Ref<LocalisationSettings> Load();
};

}
