#include "client/arena/tutorial/first_battles.h"
#include "base/json/json.h"
#include "base/values/make_tables.h"
#include "engine/scenes/resources.h"

namespace Kestrova::Client {

RECORD_TABLES(FirstBattles)

const FirstBattles& FirstBattles::Get() {
    static const auto battles = FromJson<FirstBattles>(Resources::Text("first_battles.json"));
    return *battles;
}

}
