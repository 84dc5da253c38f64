#pragma once
#include "common/data/common_offers.h"
#include "common/data/sale_offers.h"
#include "common/data/starter_offer.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// What the offers hold. Offers that the server didn't send are none.

class OfferCommonParamsList : public Object {
public:
    CLASS(OfferCommonParamsList, Object)

    void SetParamsList(Ref<OfferCommonParams> params) { offerCommonParams = params; }
    Ref<OfferCommonData> GetData(String type) const;
    // The offer that this reward of the battle points road opens; StartPack when no offer names it.
    OfferCommonInfo::OfferType GetTypeByBattlePointId(String id) const;

    Ref<OfferCommonParams> offerCommonParams;
};

class OfferSaleParamsList : public Object {
public:
    CLASS(OfferSaleParamsList, Object)

    void SetParamsList(Ref<OfferSaleParams> params) { offerSaleParams = params; }
    Ref<OfferSaleData> GetData(OfferSaleInfo::OfferType type) const;

    Ref<OfferSaleParams> offerSaleParams;
};

class OfferStarterParamsList : public Object {
public:
    CLASS(OfferStarterParamsList, Object)

    void SetParamsList(Ref<OfferStarterParams> params) { offerStarterParams = params; }
    Ref<OfferStarterRewards> GetData(OfferStarterInfo::OfferType type) const;

    Ref<OfferStarterParams> offerStarterParams;
};

}
