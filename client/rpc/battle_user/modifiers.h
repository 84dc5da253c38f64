#pragma once
#include "common/data/card.h"

namespace Kestrova::Client {

MESSAGE(NotifySquadIsLostArgs, (int) squadId);
MESSAGE(NotifySquadIsSeenArgs, (int) squadId);
MESSAGE(SetInvisibleArgs, (int) squadId, (bool) isInvisible);

// stunTime in seconds
MESSAGE(SquadsChemicalModifierArgs, (List<int>) squads, (bool) isChemicalEffect, (float) stunTime);
MESSAGE(SquadsStunArgs, (List<int>) squads, (bool) isStun, (float) stunTime);  // stunTime in seconds

// Modifiers add to what a squad has already, so a negative one takes an earlier one back.
MESSAGE(AddArmorModifierArgs, (List<int>) squadIdList, (float) armorModifier);
MESSAGE(AddDamageModifierPercentArgs, (CardInfo::CardType) cardType, (List<int>) squadIdList, (float) damageModifier);
MESSAGE(RadiusAttackModifierArgs, (List<int>) squadIdList, (float) modifier);

// squadsPos: for each squad's id a new destination, or no point. Who attacks faster also walks faster.
MESSAGE(AttackSpeedModifierArgs, (Map<String, Vector2>) squadsPos, (float) powerUp);
MESSAGE(SpeedModifierArgs, (Map<String, Vector2>) squadsPos, (float) speedModifier);

}
