#include "framework/config/config.h"
#include "framework/values/record_table.h"

namespace Vantrel {

RECORD_TABLES(Config)

}
