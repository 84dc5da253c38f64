#include "framework/config/config.h"
#include "base/values/make_tables.h"

namespace Vantrel {

RECORD_TABLES(Config)

}
