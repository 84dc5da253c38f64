#pragma once
#include "common/data/card.h"

namespace Kestrova::Common::Data {

struct BattleInfo : Record {
    RECORD(BattleInfo)

    MEMBER_ENUM(ArenaSide, Front, Back)
    MEMBER_ENUM(FlagType, Left, Center, Right, MainPlayer, MainEnemy)
    MEMBER_ENUM(Lane, Left, Center, Right)
};

ENUM(BattleType,
    TutorialBattle, MainBattle, FriendlyBattle, ClanBattle, RaidBattle, TreasureBattle, EventBattle, TryGermanDeck)

// Sides as the player sees them: his own is Player.
ENUM(WarringGroup, Player, Enemy, Neutral)
ENUM(PlayerType, PlayerA, PlayerB, Neutral)
ENUM(PlayerOrBot, Player, Bot)
ENUM(GameResults, Win, Lose, Draw)
ENUM(GameResultsType, DestroyBase, CaptureFlags)

// A card played on a lane.
MESSAGE(CardActivationInfo, (CardInfo::CardType) cardType, (BattleInfo::Lane) lane);

// A card played on a point of the arena.
struct CardActivationInfoWithPos : CardActivationInfo {
    DERIVED(CardActivationInfoWithPos, CardActivationInfo, (Vector2) pos, (int) cardLevel)

    CardActivationInfoWithPos(CardInfo::CardType cardType, BattleInfo::Lane lane, Vector2 pos, int cardLevel)
        : CardActivationInfo(cardType, lane), pos(pos), cardLevel(cardLevel) {}
    CardActivationInfoWithPos(CardInfo::CardType cardType, Vector2 pos, int level)
        : CardActivationInfoWithPos(cardType, BattleInfo::Lane::Center, pos, level) {}
};

// A played card that waits on its lane.
MESSAGE(CardDeployInfo,
    (Ref<CardActivationInfo>) data,
    (int) tickCount);  // until it deploys

// A battle of the player that has not ended.
MESSAGE(LastBattle,
    (String) arenaName,
    (int) arenaUserId);  // 0 plays from the front side, any other from the back

}
