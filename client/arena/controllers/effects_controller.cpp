#include "client/arena/controllers/effects_controller.h"
#include "client/arena/controllers/card_controller.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/effects/pred_general_effect_anim.h"
#include "common/utils.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

void EffectsController::ShowSingleEffect(CardType cardType, int cardLevel, Vector2 pos, WarringGroup side) {
    auto data = _cardController->cardEffects->Item(cardType);
    bool isShownByObject = data && data->atOnce && data->object;
    if (!data || isShownByObject) return;
    Vector3 place;
    if (!data->forAll) place = Utils::GetPosByRayCastY({pos.x, 0, pos.y});
    ArenaEffect::Make(*_dependencyController, {cardType, cardLevel, place, side})->Show();
}

void EffectsController::ShowMultipleEffect(CardType cardType, int cardLevel, List<Vector2> posList,
                                           WarringGroup side) {
    for (auto pos : posList) ShowSingleEffect(cardType, cardLevel, pos, side);
}

void EffectsController::ShowPredPlayCardEffect(CardType cardType, int cardLevel, Vector2 pos,
                                               CardInfo::Nation nation, WarringGroup side) {
    if (!NameOf(cardType).starts_with("Commander")) return;
    if (cardType == CardType::CommanderInfantryOperations) _predGeneralEffectAnim->ShowInfantryEffect();
    else _predGeneralEffectAnim->ShowGeneralEffectAnim(nation);
    // These begin now, and again when the server agrees.
    if (cardType == CardType::CommanderCovertOps) ShowSingleEffect(cardType, cardLevel, pos, side);
}

}
