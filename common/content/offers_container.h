#pragma once
#include "common/content/data_container.h"
#include "common/data/chest.h"

namespace Kestrova::Client {

ENTRY(OffersContainerData,
    (String) offerId,
    (const Picture*) offerSprite,       // in the offer's window
    (const Picture*) offerShopSprite);  // in the shop
ENTRY(OffersChestContainerData, (ChestType) chestType, (const Picture*) chestSprite);

// The pictures of offers and of chests on offer.
struct OffersContainer : DataContainer {
    DATA(OffersContainer,
        (List<Ref<OffersContainerData>>) offersContainerData,
        (List<Ref<OffersChestContainerData>>) offersChestsContainerData)

    Ref<OffersContainerData> Item(const String& offerId) const {
        return FindBy(&OffersContainerData::offerId, offerId, offersContainerData);
    }
    Ref<OffersChestContainerData> Item(ChestType chestType) const {
        return FindBy(&OffersChestContainerData::chestType, chestType, offersChestsContainerData);
    }
    Ref<OffersContainerData> Item(int index) const {  // none past the end
        return index >= 0 && index < offersContainerData.Count() ? offersContainerData[index] : nullptr;
    }
};

}
