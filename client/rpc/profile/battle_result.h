#pragma once
#include "common/data/battle.h"
#include "common/data/card.h"
#include "common/data/chest.h"

namespace Kestrova::Client {

// Asks for the state of the running battle; userId stays empty.
MESSAGE(ReadyGetRestoreDataArgs, (String) userId);

// One card of the opponent's deck, as analytics reports it.
MESSAGE(UsageCardDeckElement,
    (CardInfo::CardType) nameCard,
    (int) level,  // from 0
    (int) usage);

MESSAGE(GameResultArgs,
    (ChestType) chestType,
    (int) playerMedals,
    (int) enemyMedals,
    (int) battlePoints,  // the change, not the sum
    (int) ammo,
    (GameResults) gameResults,
    (GameResultsType) gameResultsType,
    (String) eventName,
    (String) arenaName,
    (int) arenaKey,  // the arena's place in the list of arenas
    (int) strick,    // wins in a row; below 0, losses
    (BattleType) battleType,
    (bool) isShowNoneChest,  // without a chest: show that no slot is free
    (List<Ref<UsageCardDeckElement>>) opponentDeck);
MESSAGE(FinishBattleArgs);

}
