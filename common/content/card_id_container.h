#pragma once
#include "common/content/data_container.h"
#include "common/data/card.h"

namespace Kestrova::Client {

ENTRY(CardIdContainerData, (CardInfo::CardType) cardType, (String) miniId);

// The short id of each card type, for analytics and deck codes.
struct CardIdContainer : DataContainer {
    DATA(CardIdContainer, (List<Ref<CardIdContainerData>>) cardContainerData)

    String GetMiniId(CardInfo::CardType cardType) const {
        return FindBy(&CardIdContainerData::cardType, cardType, cardContainerData, &CardIdContainerData::miniId,
                      "unknown");
    }
};

}
