#include "common/lists/powercards_exchange_params.h"
#include "common/keyed_by_member.h"

namespace Kestrova::Client {

void PowercardsExchangeParams::SetExchangeDataList(const Map<String, Ref<PowercardsExchangeData>>& pricesByName) {
    exchangeDataList = KeyedByMember<CardInfo::CardRarity>(pricesByName);
}

}
