#pragma once
#include "common/content/data_container.h"
#include "common/data/card.h"

namespace Kestrova::Client {

ENTRY(GeneralEffectContainerData,
    (CardInfo::CardType) nameGeneral,
    (const Picture*) imagePassiveEffect,
    (String) textPassiveEffect,
    (const Picture*) imageActiveEffect,
    (const Picture*) imageMiniIcon);

// What each commander's effect looks like.
struct GeneralEffectContainer : DataContainer {
    DATA(GeneralEffectContainer, (List<Ref<GeneralEffectContainerData>>) cardRarityInfoData)

    Ref<GeneralEffectContainerData> Item(CardInfo::CardType card) const {
        return FindBy(&GeneralEffectContainerData::nameGeneral, card, cardRarityInfoData);
    }
};

}
