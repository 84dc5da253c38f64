#pragma once
#include "common/data/battle.h"
#include "common/data/card.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

// The player drops a card of the hand on a lane or on a point; userId stays empty.
MESSAGE(ActivateCardAtLaneArgs, (Ref<CardActivationInfo>) cardInfo, (String) userId);
MESSAGE(ActivateCardAtPosArgs, (Ref<CardActivationInfoWithPos>) cardInfo, (String) userId);

// currentTick is that of the refill of mobilisation points.
MESSAGE(AddCardsToHandArgs, (List<CardInfo::CardType>) cards, (int) currentTick);
MESSAGE(AddPredictCardsArgs, (List<CardInfo::CardType>) cardList, (int) timeToWave);  // only the last card is shown
MESSAGE(RemoveCardFromHandArgs, (CardInfo::CardType) card);
// Points off the price.
MESSAGE(AddCardPriceModifierArgs, (int) squadCardPriceModifier, (int) tacticalCardPriceModifier);
MESSAGE(AddCommanderCardArgs, (CardInfo::CardType) commander);
MESSAGE(PlayCommanderCardArgs, (CardInfo::CardType) commander, (Vector2) pos, (WarringGroup) warringGroup);

MESSAGE(AddCardToDeployArgs, (Ref<CardDeployInfo>) deployInfo);
MESSAGE(PlaySpawnCardArgs, (Ref<SquadSpawnData>) data, (WarringGroup) warringGroup);
MESSAGE(ReplaceSquadWithNewArgs, (int) oldSquadId, (Ref<SquadSpawnData>) data);
MESSAGE(ActivateSpecialActionArgs, (int) squadId);

}
