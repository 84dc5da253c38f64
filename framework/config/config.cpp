#include "framework/config/config.h"
#include "base/values/make_tables.h"
#include "framework/injection/container.h"

namespace Vantrel {

RECORD_TABLES(Config)

void Config::RegisterIn(Container& container) { container.RegisterInstance(this); }

}
