#pragma once
#include "client/common/improvements/general_modification.h"
#include "client/deck/cards/card.h"

namespace Kestrova::Client {

// The cards that a commander always helps, himself included.
inline std::vector<Card*> GetCardForPassiveEffect(const GeneralPassiveEffectInspector& inspector,
                                                  CardInfo::CardType generalType, const std::vector<Card*>& cards) {
    std::vector<Card*> helped;
    for (auto* card : cards)
        if (card->cardInfo->key == generalType || inspector.IsCardForPassiveEffect(generalType, card->cardInfo))
            helped.push_back(card);
    return helped;
}

}
