#include "client/common/cards/card_to_squad_controller.h"

namespace Kestrova::Client {

SquadInfo::SquadType CardToSquadController::GetSquadTypeByCardTypeString(String cardTypeString) const {
    auto cardType = CardInfo::CardType::None;
    TryParse(cardTypeString, cardType);
    return cardToSquadListList.Get(cardType, SquadInfo::SquadType::None);
}

CardInfo::CardType CardToSquadController::GetCardTypeBySquadType(SquadInfo::SquadType squadType) const {
    for (auto& [card, squad] : cardToSquadListList)
        if (squad == squadType) return card;
    return CardInfo::CardType::None;
}

}
