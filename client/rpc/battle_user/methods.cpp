#include "base/values/make_tables.h"
#include "client/rpc/battle_user/arena_objects.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/emoji.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/battle_user/match_setup.h"
#include "client/rpc/battle_user/match_state.h"
#include "client/rpc/battle_user/modifiers.h"
#include "client/rpc/battle_user/squad_control.h"
#include "client/rpc/battle_user/tactical.h"
#include "common/data/tactical_card_pos_list.h"
#include "framework/rpc/method_table.h"

namespace Kestrova::Client {

RECORD_TABLES(StartWithBotArgs, TacticalCardPosList)  // which no method carries

MethodTable BattleUserMethods() {
    return {
        Method<ActivateCardAtLaneArgs>(1, "activateCardAtLane"),
        Method<ActivateCardAtPosArgs>(2, "activateCardAtPos"),
        Method<CreateSquadEnemyArgs>(3, "createSquadEnemy"),
        Method<SquadEndDragArgs>(4, "squadEndDrag"),
        Method<SquadDoubleTouchArgs>(5, "squadDoubleTouch"),
        Method<SendEmojiArgs>(6, "sendEmoji"),
        Method<ShowEmojiArgs>(7, "showEmoji"),
        Method<SendEmojiSpecArgs>(8, "sendEmojiSpec"),
        Method<ShowEmojiSpecArgs>(9, "showEmojiSpec"),
        Method<EmptyArgs>(10, "battleExit"),
        Method<EmptyArgs>(11, "hideFogOfWar"),
        Method<SetParametersArgs>(12, "SetParameters"),
        Method<UpdateHpBaseArgs>(13, "UpdateHpBase"),
        Method<GetMatchAddTimeArgs>(14, "GetMatchAddTime"),
        Method<SetInitialDataArgs>(15, "SetInitialData"),
        Method<EmptyArgs>(16, "NullGameController"),
        Method<GetRestoreMatchDataArgs>(17, "GetRestoreMatchData"),
        Method<AddCardPriceModifierArgs>(18, "AddCardPriceModifier"),
        Method<AddCommanderCardArgs>(19, "AddCommanderCard"),
        Method<PlayCommanderCardArgs>(20, "PlayCommanderCard"),
        Method<AddCardsToHandArgs>(21, "AddCardsToHand"),
        Method<AddPredictCardsArgs>(22, "AddPredictCards"),
        Method<AddCardToDeployArgs>(23, "AddCardToDeploy"),
        Method<PlaySpawnCardArgs>(24, "PlaySpawnCard"),
        Method<PlayTacticalCardWithPosListArgs>(25, "PlayTacticalCardWithPosList"),
        Method<NoPlayTacticalDestroyPlaneArgs>(26, "NoPlayTacticalDestroyPlane"),
        Method<EmptyArgs>(27, "SendCommanderRefill"),
        Method<PlayTacticalSquadCardAtPosArgs>(28, "PlayTacticalSquadCardAtPos"),
        Method<MoveToPointArgs>(29, "MoveToPoint"),
        Method<MoveStopArgs>(30, "MoveStop"),
        Method<NotifySquadIsLostArgs>(31, "NotifySquadIsLost"),
        Method<NotifySquadIsSeenArgs>(32, "NotifySquadIsSeen"),
        Method<UpdateFowRadiusArgs>(33, "UpdateFowRadius"),
        Method<SquadsChemicalModifierArgs>(34, "SquadsChemicalModifier"),
        Method<SquadsStunArgs>(35, "SquadsStun"),
        Method<FlagStopCapturingChangeArgs>(36, "FlagStopCapturingChange"),
        Method<FlagCapturingArgs>(37, "FlagCapturing"),
        Method<FlagCapturedArgs>(38, "FlagCaptured"),
        Method<CombatantDestroyArgs>(39, "CombatantDestroy"),
        Method<SquadDestroyArgs>(40, "SquadDestroy"),
        Method<SquadPhantomDestroyArgs>(41, "SquadPhantomDestroy"),
        Method<CombatantShotArgs>(42, "CombatantShot"),
        Method<CombatantShotForceArgs>(43, "CombatantShotForce"),
        Method<TargetLostArgs>(44, "TargetLost"),
        Method<SendSquadDamageSplashArgs>(45, "SendSquadDamageSplash"),
        Method<SendSquadCombatantDamageArgs>(46, "SendSquadCombatantDamage"),
        Method<SetSquadAttackEnabledArgs>(47, "SetSquadAttackEnabled"),
        Method<SetIsAttackEnabledOnSquadsArgs>(48, "SetIsAttackEnabledOnSquads"),
        Method<TeslaTankAttackArgs>(49, "TeslaTankAttack"),
        Method<ResetZeppelinHpArgs>(50, "ResetZeppelinHp"),
        Method<UpdateWaveNumberArgs>(51, "UpdateWaveNumber"),
        Method<UpdateMobilPointsArgs>(52, "UpdateMobilPoints"),
        Method<UpdateVictoryPointsArgs>(53, "UpdateVictoryPoints"),
        Method<ExplosiveActivateArgs>(54, "ExplosiveActivate"),
        Method<AidKitCreateArgs>(55, "AidKitCreate"),
        Method<HealByAidKitArgs>(56, "HealByAidKit"),
        Method<MineObjectCreateArgs>(57, "MineObjectCreate"),
        Method<DamageByMineArgs>(58, "DamageByMine"),
        Method<FlameObjectCreateArgs>(59, "FlameObjectCreate"),
        Method<FlyMobilePointsArgs>(60, "FlyMobilePoints"),
        Method<HealPercentArgs>(61, "HealPercent"),
        Method<HealArgs>(62, "Heal"),
        Method<MassDamageArgs>(63, "MassDamage"),
        Method<InfantryOperationsArgs>(64, "InfantryOperations"),
        Method<AddArmorModifierArgs>(65, "AddArmorModifier"),
        Method<AddDamageModifierPercentArgs>(66, "AddDamageModifierPercent"),
        Method<AttackSpeedModifierArgs>(67, "AttackSpeedModifier"),
        Method<SpeedModifierArgs>(68, "SpeedModifier"),
        Method<SetInvisibleArgs>(69, "SetInvisible"),
        Method<InitTimeRewardArgs>(70, "InitTimeReward"),
        Method<ShowEmojiArgs>(71, "ShowEmoji"),
        Method<ShowEmojiSpecArgs>(72, "ShowEmojiSpec"),
        Method<RadiusAttackModifierArgs>(73, "RadiusAttackModifier"),
        Method<RemoveCardFromHandArgs>(74, "RemoveCardFromHand"),
        Method<UpdateSpectatorsCountArgs>(75, "UpdateSpectatorsCount"),
        Method<EmptyArgs>(76, "ChargeBtnFogOfWar"),
        Method<SetBtnFogOfWarTimeArgs>(77, "SetBtnFogOfWarTime"),
        Method<SetShowFogOfWarArgs>(78, "SetShowFogOfWar"),
        Method<SendTacticalHeadShotSquadArgs>(79, "SendTacticalHeadShotSquad"),
        Method<SendTacticalHeadShotPosArgs>(80, "SendTacticalHeadShotPos"),
        Method<InitTreasureBattleDataArgs>(81, "InitTreasureBattleData"),
        Method<ReplaceSquadWithNewArgs>(82, "ReplaceSquadWithNew"),
        Method<ActivateSpecialActionArgs>(83, "ActivateSpecialAction"),
    };
}

}
