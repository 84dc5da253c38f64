#pragma once
#include "common/data/card.h"

namespace Kestrova::Client {

MESSAGE(CardIdContainerData, (String) cardType, (String) miniId);

// The short id of each card type, for analytics and deck codes.
struct CardIdContainer : Record {
    RECORD(CardIdContainer, (List<Ref<CardIdContainerData>>) cardContainerData)
    String GetMiniId(CardInfo::CardType cardType) const;  // "unknown" for a card that isn't listed
};

}
