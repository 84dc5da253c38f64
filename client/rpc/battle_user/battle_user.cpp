#include "client/rpc/battle_user/battle_user.h"
#include "base/log/note.h"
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

namespace Kestrova::Client {

HANDLERS_OF(BattleUser)

BattleUser::BattleUser() {
    OnSetIsAttackEnabledOnSquads.Add([](Ref<SetIsAttackEnabledOnSquadsArgs> args) {
        Log::Debug(args->flag ? "eneble atackTrue" : "eneble atackFalse");
    });
    Note(OnChargeBtnFogOfWar, "[ChargeBtnFogOfWar]");
    Note(OnSetBtnFogOfWarTime, "[SetBtnFogOfWarTime]");
    Note(OnSetShowFogOfWar, "[SetShowFogOfWar]");
}

void BattleUser::SetParameters(Ref<SetParametersArgs> match) {
    OnStartBattle();
    OnSetTickLength(match->tickLength);
    OnSetWaveTime(float(match->waveLength));
    OnUpdateWaveNumber(match->waveCounter);
    OnStartGameTimer(1800);
    OnSetDeckCards(match->deckPlayer, match->deckEnemy);
    if (match->baseData) OnPlaySpawnCard(match->baseData, WarringGroup::Player);
    if (!match->squadData.IsNull())
        for (auto& squad : match->squadData) OnPlaySpawnCard(squad, WarringGroup::Player);
    OnSetPlayer(match->namePlayer, match->playerNameMode, match->clanNamePlayer, match->battlePointsPlayer,
        match->clanBadgeTypePlayer);
    OnSetEnemy(match->nameEnemy, match->enemyNameMode, match->clanNameEnemy, match->battlePointsEnemy,
        match->clanBadgeTypeEnemy);
    OnSetEnemyCardCommander(match->enemyCardCommanderType);
}

void BattleUser::SetInitialData(Ref<SetInitialDataArgs> data) {
    OnSetInitialAndCapMobilPoints(data->initial, data->cap);
    OnSetInitialVictoryPoints(data->points);
}

void BattleUser::GetRestoreMatchData(Ref<GetRestoreMatchDataArgs> match) {
    OnStartBattle();
    OnGetRestoreMatchData(match);
}

void BattleUser::FlagCaptured(Ref<FlagCapturedArgs> flag) { OnFlagCaptured(flag, false); }
void BattleUser::SendCommanderRefill(Ref<EmptyArgs>) { OnCommanderRefill(); }

void BattleUser::Heal(Ref<HealArgs> heal) {
    OnHeal(heal);
    OnUseTactical(CardInfo::CardType::TacticalAirSupport, heal->squadsList);
}

void BattleUser::HealPercent(Ref<HealPercentArgs> heal) {
    OnHealPercent(heal);
    OnUseTactical(CardInfo::CardType::TacticalAirSupport, heal->squadsList);
}

void BattleUser::MassDamage(Ref<MassDamageArgs> damage) {
    OnMassDamage(damage);
    OnUseAbility(CardInfo::CardType::CommanderMassDamageTheory, damage->squadIdList);
}

void BattleUser::InfantryOperations(Ref<InfantryOperationsArgs> damage) {
    OnInfantryOperations(damage);
    OnUseAbility(CardInfo::CardType::CommanderInfantryOperations, damage->squadDamagedBase);
}

// A modifier below 0 takes an effect away again, which no card does.
void BattleUser::AddArmorModifier(Ref<AddArmorModifierArgs> modifier) {
    OnAddArmorModifier(modifier);
    if (modifier->armorModifier >= 0) OnUseAbility(CardInfo::CardType::CommanderArmoredFist, modifier->squadIdList);
}

void BattleUser::AddDamageModifierPercent(Ref<AddDamageModifierPercentArgs> modifier) {
    OnAddDamageModifierPercent(modifier);
    if (modifier->damageModifier >= 0) OnUseAbility(modifier->cardType, modifier->squadIdList);
}

}
