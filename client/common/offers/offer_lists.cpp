#include "client/common/offers/offer_lists.h"
#include "base/log/log.h"

namespace Kestrova::Client {

Ref<OfferCommonData> OfferCommonParamsList::GetData(String type) const {
    return offerCommonParams->offerCommonData.Get(type);
}

OfferCommonInfo::OfferType OfferCommonParamsList::GetTypeByBattlePointId(String id) const {
    for (auto& [type, offer] : offerCommonParams->offerCommonData)
        if (offer->battlePointsId == id) return Parse<OfferCommonInfo::OfferType>(type);
    Log::Error("Not Found OfferType by BattlePointId = " + id);
    return OfferCommonInfo::OfferType::StartPack;
}

Ref<OfferSaleData> OfferSaleParamsList::GetData(OfferSaleInfo::OfferType type) const {
    return offerSaleParams->offerSaleData.Get(NameOf(type));
}

Ref<OfferStarterRewards> OfferStarterParamsList::GetData(OfferStarterInfo::OfferType type) const {
    return offerStarterParams->offerStarterData->offerStarterRewards.Get(NameOf(type));
}

}
