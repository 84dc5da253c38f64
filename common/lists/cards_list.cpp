#include "common/lists/cards_list.h"

namespace Kestrova::Client {

void CardsList::Init(List<Ref<CardData>> cards) {
    cardList = {};
    for (auto& card : cards) cardList.Add(card->key, card);
}

List<CardInfo::CardType> CardsList::Keys(bool isUsesTarget) const {
    List<CardInfo::CardType> keys;
    for (auto& [type, card] : cardList)
        if (card->isUsesTarget == isUsesTarget) keys.Add(type);
    return keys;
}

}
