#pragma once
#include "framework/config/config.h"

namespace Kestrova::App {

// The class of content/config.json. Settings that belong to this game alone can stand here.
struct Config : Vantrel::Config {
    DERIVED(Config, Vantrel::Config)
    void RegisterIn(Container& container) override;
};

}
