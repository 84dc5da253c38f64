#pragma once
#include "common/localisation_settings.h"

namespace Kestrova::Client {

// All that the game speaks: "en", "ru"
inline const List<String>& Languages() {
    static const auto languages = [] {
        List<String> all;
        auto settings = LocalisationSettings::Load();
        for (auto& one : settings->localeMap) all.Add(one->localeKey);
        return all;
    }();
    return languages;
}

}
