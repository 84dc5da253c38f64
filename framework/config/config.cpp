#include "framework/config/config.h"
#include "base/values/record_table.h"

namespace Vantrel {

RECORD_TABLES(Config)

}
