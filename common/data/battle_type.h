#pragma once
#include "framework/values/enumeration.h"

namespace Kestrova::Common::Data {

ENUM(BattleType,
    TutorialBattle, MainBattle, FriendlyBattle, ClanBattle, RaidBattle, TreasureBattle, EventBattle, TryGermanDeck)

}
