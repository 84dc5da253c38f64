#pragma once
#include "common/content/data_container.h"
#include "common/data/card.h"

namespace Kestrova::Client {

ENTRY(CardContainerData,
    (CardInfo::CardType) cardType,
    (const Picture*) cardBack,  // what the card shows
    (const Picture*) cardIcon,  // the same in small
    (String) cardName,
    (String) cardDescription);

// What each card looks like, in the order in which the collection shows them.
struct CardContainer : DataContainer {
    DATA(CardContainer, (List<Ref<CardContainerData>>) cardContainerData)

    Ref<CardContainerData> GetCardContainerData(CardInfo::CardType cardType) const {
        return FindBy(&CardContainerData::cardType, cardType, cardContainerData);
    }
    const Picture* GetCardIcon(CardInfo::CardType type) const {
        return FindBy(&CardContainerData::cardType, type, cardContainerData, &CardContainerData::cardIcon);
    }
    const Picture* GetCardBack(CardInfo::CardType type) const;  // a card that isn't listed leaves a warning
};

}
