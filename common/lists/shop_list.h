#pragma once
#include "client/common/params/parameters.h"
#include "common/data/shop.h"

namespace Kestrova::Client {

PARAMETERS(ShopList, ShopListData, shopListData, Init);

}
