#pragma once
#include "common/data/battle.h"
#include "common/data/clan.h"
#include "engine/objects/class_table.h"
#include "framework/rpc/handlers.h"

namespace Kestrova::Common::Data {
struct PlayerNameMode;
struct SquadSpawnData;
struct TimeReward;
}

namespace Kestrova::Client {

// Everything that happens in a match. The battle scene only listens to these events: the server makes the calls,
// or the tutorial in its place.
class BattleUser : public Object, public ClientRpc {
public:
    CLASS(BattleUser, Object)
    HANDLERS(BattleUser)
    BattleUser();

    // Set-up
    Event<> OnStartBattle;
    Event<float> OnSetTickLength;
    Event<float> OnSetWaveTime;
    Event<int> OnStartGameTimer;
    Event<List<CardInfo::CardType>, List<CardInfo::CardType>> OnSetDeckCards;  // the player's, the enemy's
    // name, name mode, clan, battle points, clan badge
    Event<String, Ref<PlayerNameMode>, String, int, ClanInfo::BadgeType> OnSetPlayer;
    Event<String, Ref<PlayerNameMode>, String, int, ClanInfo::BadgeType> OnSetEnemy;
    Event<CardInfo::CardType> OnSetEnemyCardCommander;
    HANDLES(SetParameters, SetParametersArgs)
    Event<int, int> OnSetInitialAndCapMobilPoints;
    Event<float> OnSetInitialVictoryPoints;
    HANDLES(SetInitialData, SetInitialDataArgs)
    Event<Ref<struct GetRestoreMatchDataArgs>> OnGetRestoreMatchData;  // after OnStartBattle
    HANDLES(GetRestoreMatchData, GetRestoreMatchDataArgs)
    RAISES(NullGameController)  // the match to restore is over
    RAISES(GetMatchAddTime, GetMatchAddTimeArgs)
    RAISES_WITH(InitTimeReward, InitTimeRewardArgs, (int) currentTick, (List<Ref<TimeReward>>) timeRewardList)
    RAISES(InitTreasureBattleData, InitTreasureBattleDataArgs)

    // The state of the match
    RAISES_WITH(UpdateHpBase, UpdateHpBaseArgs, (int) baseSquadId, (float) baseHp)
    RAISES_WITH(UpdateWaveNumber, UpdateWaveNumberArgs, (int) num)
    RAISES_WITH(UpdateMobilPoints, UpdateMobilPointsArgs,
        (int) mobilizationPoints, (int) timeToRefill, (int) timerValue, (float) modifier)
    RAISES_WITH(UpdateVictoryPoints, UpdateVictoryPointsArgs, (float) player, (float) enemy)
    RAISES(FlyMobilePoints, FlyMobilePointsArgs)
    RAISES_WITH(UpdateSpectatorsCount, UpdateSpectatorsCountArgs, (int) count)
    RAISES_WITH(FlagStopCapturingChange, FlagStopCapturingChangeArgs, (BattleInfo::FlagType) flagType)
    RAISES(FlagCapturing, FlagCapturingArgs)
    Event<Ref<struct FlagCapturedArgs>, bool> OnFlagCaptured;  // true: so it stands in a restored match
    HANDLES(FlagCaptured, FlagCapturedArgs)
    RAISES_WITH(UpdateFowRadius, UpdateFowRadiusArgs, (int) squadId, (float) radius)
    RAISES(ChargeBtnFogOfWar)
    RAISES(SetBtnFogOfWarTime, SetBtnFogOfWarTimeArgs)
    RAISES(SetShowFogOfWar, SetShowFogOfWarArgs)

    // Cards
    RAISES_WITH(AddCardsToHand, AddCardsToHandArgs, (List<CardInfo::CardType>) cards, (int) currentTick)
    RAISES_WITH(AddPredictCards, AddPredictCardsArgs, (List<CardInfo::CardType>) cardList, (int) timeToWave)
    RAISES(RemoveCardFromHand, RemoveCardFromHandArgs)
    RAISES(AddCardPriceModifier, AddCardPriceModifierArgs)
    RAISES_WITH(AddCommanderCard, AddCommanderCardArgs, (CardInfo::CardType) commander)
    RAISES_WITH(PlayCommanderCard, PlayCommanderCardArgs,
        (CardInfo::CardType) commander, (Vector2) pos, (WarringGroup) warringGroup)
    Event<> OnCommanderRefill;
    HANDLES(SendCommanderRefill, EmptyArgs)
    RAISES_WITH(AddCardToDeploy, AddCardToDeployArgs, (Ref<CardDeployInfo>) deployInfo)
    RAISES_WITH(PlaySpawnCard, PlaySpawnCardArgs, (Ref<SquadSpawnData>) data, (WarringGroup) warringGroup)
    RAISES_WITH(ReplaceSquadWithNew, ReplaceSquadWithNewArgs, (int) oldSquadId, (Ref<SquadSpawnData>) data)
    RAISES(ActivateSpecialAction, ActivateSpecialActionArgs)

    // Tactical cards and commanders. A card that acts on squads also tells which card it is and whom it reaches.
    Event<CardInfo::CardType, List<int>> OnUseTactical;
    Event<CardInfo::CardType, List<int>> OnUseAbility;
    RAISES(PlayTacticalCardWithPosList, PlayTacticalCardWithPosListArgs)
    RAISES(PlayTacticalSquadCardAtPos, PlayTacticalSquadCardAtPosArgs)
    RAISES(NoPlayTacticalDestroyPlane, NoPlayTacticalDestroyPlaneArgs)
    RAISES(SendTacticalHeadShotSquad, SendTacticalHeadShotSquadArgs)
    RAISES(SendTacticalHeadShotPos, SendTacticalHeadShotPosArgs)
    Event<Ref<struct HealArgs>> OnHeal;
    HANDLES(Heal, HealArgs)
    Event<Ref<struct HealPercentArgs>> OnHealPercent;
    HANDLES(HealPercent, HealPercentArgs)
    Event<Ref<struct MassDamageArgs>> OnMassDamage;
    HANDLES(MassDamage, MassDamageArgs)
    Event<Ref<struct InfantryOperationsArgs>> OnInfantryOperations;
    HANDLES(InfantryOperations, InfantryOperationsArgs)
    Event<Ref<struct AddArmorModifierArgs>> OnAddArmorModifier;
    HANDLES(AddArmorModifier, AddArmorModifierArgs)
    Event<Ref<struct AddDamageModifierPercentArgs>> OnAddDamageModifierPercent;
    HANDLES(AddDamageModifierPercent, AddDamageModifierPercentArgs)
    RAISES(AttackSpeedModifier, AttackSpeedModifierArgs)
    RAISES(SpeedModifier, SpeedModifierArgs)
    RAISES(RadiusAttackModifier, RadiusAttackModifierArgs)

    // Squads
    RAISES(MoveToPoint, MoveToPointArgs)
    RAISES(MoveStop, MoveStopArgs)
    RAISES_WITH(NotifySquadIsLost, NotifySquadIsLostArgs, (int) squadId)
    RAISES_WITH(NotifySquadIsSeen, NotifySquadIsSeenArgs, (int) squadId)
    RAISES(SetInvisible, SetInvisibleArgs)
    RAISES(SquadsChemicalModifier, SquadsChemicalModifierArgs)
    RAISES(SquadsStun, SquadsStunArgs)
    RAISES(CombatantShot, CombatantShotArgs)
    RAISES(CombatantShotForce, CombatantShotForceArgs)
    RAISES_WITH(TargetLost, TargetLostArgs, (int) squadId)
    RAISES(SendSquadDamageSplash, SendSquadDamageSplashArgs)
    RAISES(SendSquadCombatantDamage, SendSquadCombatantDamageArgs)
    RAISES(TeslaTankAttack, TeslaTankAttackArgs)
    RAISES(SetSquadAttackEnabled, SetSquadAttackEnabledArgs)
    RAISES(SetIsAttackEnabledOnSquads, SetIsAttackEnabledOnSquadsArgs)
    RAISES(ResetZeppelinHp, ResetZeppelinHpArgs)
    RAISES_WITH(CombatantDestroy, CombatantDestroyArgs, (int) squadId)
    RAISES_WITH(SquadDestroy, SquadDestroyArgs, (int) squadId)
    RAISES_WITH(SquadPhantomDestroy, SquadPhantomDestroyArgs, (int) squadId)

    // Things on the arena
    RAISES(ExplosiveActivate, ExplosiveActivateArgs)
    RAISES(AidKitCreate, AidKitCreateArgs)
    RAISES(HealByAidKit, HealByAidKitArgs)
    RAISES(MineObjectCreate, MineObjectCreateArgs)
    RAISES(DamageByMine, DamageByMineArgs)
    RAISES(FlameObjectCreate, FlameObjectCreateArgs)

    // Emoji
    RAISES(ShowEmoji, ShowEmojiArgs)
    RAISES(ShowEmojiSpec, ShowEmojiSpecArgs)
};

}
