#pragma once
#include "base/log/log.h"
#include "client/shop/lots/shop_lot_common_vizualizer.h"

namespace Kestrova::Client {

// A block of the shop with plain items, as many as the server sells. Without any it isn't there.
class PanelShopDefault : public BaseBehaviour {
public:
    CLASS(PanelShopDefault, BaseBehaviour)
    FIELDS((List<Link<ShopLotCommonVizualizer>>) shopLotVizualizerList)

    void Init(const std::vector<ShopLotDefault>& lotList) {
        object->SetActive(!lotList.empty());
        for (int i = 0; i < shopLotVizualizerList.Count(); ++i) {
            bool isSold = i < int(lotList.size());
            shopLotVizualizerList[i]->object->SetActive(isSold);
            if (isSold) shopLotVizualizerList[i]->Init(lotList[i], true);
            else Log::Error("LotList doesn't contain element with index {0}", i);
        }
    }
};

}
