#include "client/common/localisation/strings_initializer.h"
#include "base/log/check.h"
#include "base/values/make_tables.h"
#include "common/strings.h"
#include "engine/outside/device.h"

namespace Kestrova::Client {

RECORD_TABLES(StringsInitializer::State)

void StringsInitializer::OnInjected() {
    isInitialized = false;
    settings = LocalisationSettings::Load();
    Check::NotNull(settings, "Localisation settings was not found!");
    Strings::Instance().Load(settings);
    core->onStart.Add(this, &StringsInitializer::OnStart);
}

// The device's choice isn't stored, so that it is made again until the player makes one.
void StringsInitializer::OnStart() {
    state = storage->Find<State>(STORAGE_KEY);
    if (!state) state = New<State>(FirstLocale());
    Strings::Instance().SetLocale(state->currentLocale);
    isInitialized = true;
    Initialized();
    Log::Debug("[StringsInitializer] LANG {0}", state->currentLocale);
}

String StringsInitializer::FirstLocale() const {
    if (settings->forceDefaultLocale) return settings->defaultLocale;
    String language = ThisDevice::Language();
    String locale = settings->GetLocale(language);
    return settings->IsLanguageAllowDefault(language) && !locale.IsNull() ? locale : "en";
}

void StringsInitializer::ChangeLanguage(String language) {
    String locale = settings->GetLocale(language);
    if (locale.IsNull()) return;
    state->currentLocale = locale;
    Strings::Instance().SetLocale(locale);
    storage->Put(STORAGE_KEY, state);
    storage->Save();
}

}
