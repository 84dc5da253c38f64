#pragma once
#include "common/data/battle.h"

namespace Kestrova::Common::Data {

// A tactical card that is played on several points at once.
struct TacticalCardPosList : Record {
    RECORD(TacticalCardPosList, (CardInfo::CardType) cardType, (List<Vector2>) posList, (WarringGroup) warringGroup)

    TacticalCardPosList(CardInfo::CardType cardType, List<Vector2> posList)
        : TacticalCardPosList(cardType, posList, WarringGroup::Player) {}
};

}
