#include "client/arena/controllers/card_controller.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/effects_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/effects/tactical_card.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/tactical.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;
using UnitType = SquadInfo::UnitType;

void CardController::OnEnabled() {
    Hear(_battleUser->OnPlayTacticalCardWithPosList, &CardController::PlayTacticalCardWithPosList);
    Hear(_battleUser->OnPlayTacticalSquadCardAtPos, &CardController::PlayTacticalSquadCardAtPos);
}

// The enemy's air support helps where the player can't see it.
void CardController::PlayTacticalCardWithPosList(Ref<PlayTacticalCardWithPosListArgs> args) {
    bool isShown = args->warringGroup == WarringGroup::Player ||
                   (args->warringGroup == WarringGroup::Enemy && args->cardType != CardType::TacticalAirSupport);
    if (isShown)
        _effectVisualizer->ShowMultipleEffect(args->cardType, args->cardLevel, args->posList, args->warringGroup);
    if (auto* object = MakeObject(args->cardType))
        object->Init(*_dependencyController, args->posList, args->warringGroup, args->cardLevel);
}

void CardController::PlayTacticalSquadCardAtPos(Ref<PlayTacticalSquadCardAtPosArgs> args) {
    _effectVisualizer->ShowSingleEffect(args->cardType, 0, args->pos, args->warringGroup);
    if (auto* object = MakeObject(args->cardType))
        object->Init(*_dependencyController, args->squadId, args->pos, args->squadCombatants, args->warringGroup);
}

TacticalCard* CardController::MakeObject(CardType cardType) const {
    auto data = cardEffects->Item(cardType);
    if (!data || !data->object) return nullptr;
    return Scenes::Copy(data->object->Top(), _squadsController->battleTransform)->Get<TacticalCard>();
}

std::optional<float> CardController::GetActionRadius(CardType cardType) const {
    auto name = NameOf(cardType);
    if (name.starts_with("Commander")) return {};
    if (!name.starts_with("Tactical")) return 0;
    auto card = _improvementTacticalListController->improvementTacticalList.Get(cardType);
    return card ? std::optional(card->radiusAction) : std::nullopt;
}

float CardController::GetDelay(CardType cardType) const {
    if (auto general = _improvementGeneralListController->GetImprovementGeneralData(cardType))
        return general->delayTime;
    auto card = _improvementTacticalListController->improvementTacticalList.Get(cardType);
    return card ? card->delayTime : 0;
}

float CardController::GetActionTime(CardType cardType, int cardLevel) const {
    if (auto general = _improvementGeneralListController->GetImprovementGeneralData(cardType))
        return general->GetActionTime(cardLevel);
    auto card = _improvementTacticalListController->improvementTacticalList.Get(cardType);
    return card ? card->GetActionTime(cardLevel) : 0;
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
