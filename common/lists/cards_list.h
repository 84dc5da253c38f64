#pragma once
#include "common/data/card_data.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// The cards by type, for the battle, which looks them up all the time.
class CardsList : public Object {
public:
    CLASS(CardsList, Object)

    void Init(List<Ref<CardData>> cards);
    List<CardInfo::CardType> CardsKeys() const { return Keys(false); }           // dropped on a lane
    List<CardInfo::CardType> CardsKeysUsesTarget() const { return Keys(true); }  // dropped on a point

    Map<CardInfo::CardType, Ref<CardData>> cardList = nullptr;

private:
    List<CardInfo::CardType> Keys(bool isUsesTarget) const;
};

}
