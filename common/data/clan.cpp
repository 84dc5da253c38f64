#include "common/data/clan.h"

namespace Kestrova::Common::Data {

Ref<ClanDonateCardByRarityData> ClanParamsData::GetClanDonateCardByRarityDataByRarity(const String& cardRarity) const {
    if (auto data = clanDonateCardByRarityData.Find(cardRarity)) return *data;
    return New<ClanDonateCardByRarityData>(0, 0, "", 0, 0);
}

}
