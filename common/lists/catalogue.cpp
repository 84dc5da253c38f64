#include "framework/injection/catalogue.h"
#include "common/lists/arenas_info_list.h"
#include "common/lists/cards_list.h"
#include "common/lists/exp_for_level_list.h"
#include "common/lists/powercards_exchange_params.h"
#include "common/lists/shop_list.h"

namespace Kestrova::Client {

CATALOGUE(Lists) {
    Singleton<ArenasInfoList>();
    Singleton<ExpForLevelList>();
    Singleton<ShopList>();
    Singleton<CardsList>();
    Singleton<PowercardsExchangeParams>();
}

}
