#include "client/arena/tutorial/first_battles.h"
#include "base/values/make_tables.h"

namespace Kestrova::Client {

RECORD_TABLES(FirstBattles)

}
