#pragma once
#include "common/data/shop.h"
#include "common/lists/parameters.h"

namespace Kestrova::Client {

PARAMETERS(ShopList, ShopListData, shopListData, Init);

}
