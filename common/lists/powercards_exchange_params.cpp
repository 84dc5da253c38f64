#include "common/lists/powercards_exchange_params.h"

namespace Kestrova::Client {

void PowercardsExchangeParams::SetExchangeDataList(const Map<String, Ref<PowercardsExchangeData>>& pricesByName) {
    Map<CardInfo::CardRarity, Ref<PowercardsExchangeData>> prices;
    for (auto& [rarity, price] : pricesByName) prices.Add(Parse<CardInfo::CardRarity>(rarity), price);
    exchangeDataList = prices;
}

}
