#include "client/common/offers/offer_lists.h"
#include "base/log/log.h"

namespace Kestrova::Client {

Ref<OfferCommonData> OfferCommonParamsList::GetData(String type) const {
    return offerCommonParams ? offerCommonParams->offerCommonData.Get(type) : nullptr;
}

OfferCommonInfo::OfferType OfferCommonParamsList::GetTypeByBattlePointId(String id) const {
    OfferCommonInfo::OfferType type;
    if (offerCommonParams)
        for (auto& [name, offer] : offerCommonParams->offerCommonData)
            if (offer->battlePointsId == id && TryParse(name, type)) return type;
    Log::Error("Not Found OfferType by BattlePointId = " + id);
    return OfferCommonInfo::OfferType::StartPack;
}

Ref<OfferSaleData> OfferSaleParamsList::GetData(OfferSaleInfo::OfferType type) const {
    return offerSaleParams ? offerSaleParams->offerSaleData.Get(NameOf(type)) : nullptr;
}

Ref<OfferStarterRewards> OfferStarterParamsList::GetData(OfferStarterInfo::OfferType type) const {
    auto offer = offerStarterParams ? offerStarterParams->offerStarterData : nullptr;
    return offer ? offer->offerStarterRewards.Get(NameOf(type)) : nullptr;
}

}
