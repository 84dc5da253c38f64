#include "client/arena/controllers/card_controller.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/improvements/improvement_lists.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;
using UnitType = SquadInfo::UnitType;

std::optional<float> CardController::GetActionRadius(CardType cardType) const {
    auto name = NameOf(cardType);
    if (name.starts_with("Commander")) return {};
    if (!name.starts_with("Tactical")) return 0;
    auto card = _improvementTacticalListController->improvementTacticalList.Get(cardType);
    return card ? std::optional(card->radiusAction) : std::nullopt;
}

bool CardController::IsBuilding(CardType cardType) const {
    auto card = _improvementTacticalListController->improvementTacticalList.Get(cardType);
    auto landed = card ? card->GetSquadCardType() : CardType::None;
    auto type = _cardToSquadController->cardToSquadListList.Get(landed, SquadInfo::SquadType::None);
    auto squad = _improvementSquadListController->improvementSquadList.Get(type);
    auto unit = squad ? squad->GetUnitType() : UnitType::None;
    return unit == UnitType::Building || unit == UnitType::FlyingBuilding;
}

}
