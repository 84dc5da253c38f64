#include "common/app_config.h"
#include "base/values/make_tables.h"
#include "framework/injection/container.h"

namespace Kestrova::App {

RECORD_TABLES(Config)

void Config::RegisterIn(Container& container) {
    Vantrel::Config::RegisterIn(container);
    container.RegisterInstance(this);
}

}
