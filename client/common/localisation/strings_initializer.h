#pragma once
#include "common/localisation_settings.h"
#include "engine/objects/class_table.h"
#include "framework/core.h"
#include "framework/injection/dependent.h"
#include "framework/storage/storage.h"

namespace Kestrova::Client {

// Chooses the game's language: the one that the player picked, else the device's.
class StringsInitializer : public Object, public IDependent {
public:
    CLASS(StringsInitializer, Object)
    NEEDS((Storage*) storage, (Core*) core)
    static constexpr const char* STORAGE_KEY = "strings";

    void OnInjected() override;

    bool isInitialized = false;  // texts can be had
    Event<> Initialized;

    void ChangeLanguage(String language);  // "ru"; kept on the device
    String GetLocaleByLanguage(String language) const { return settings->GetLocale(language); }
    String CurrentLocaleKey() const { return state->currentLocale; }
    String CurrentLanguage() const { return settings->GetLanguage(state->currentLocale); }

    struct State : Record {
        RECORD(State, (String) currentLocale)
        void SetDefaults() { currentLocale = "en"; }
    };

private:
    void OnStart();
    String FirstLocale() const;

    Ref<LocalisationSettings> settings;
    Ref<State> state = New<State>();
};

}
