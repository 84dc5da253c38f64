#include "base/log/log.h"
#include "base/text/number.h"
#include "client/arena/battleparts/squad_movement_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/battle_user/arena_objects.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/modifiers.h"
#include "client/rpc/battle_user/tactical.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/profile.h"

// What the server's calls do to squads. Its decisions have been made: here they are only shown.

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

constexpr float NoPoint = -10000;
constexpr float HealSeconds = 4;

void SquadsController::MoveToPoint(int squadId, Vector2 point) {
    auto* squad = GetSquadById(squadId);
    if (!squad) return;
    squad->squadMovementController->MoveToPoint(point);
    squad->ForAlive([](Combatant& one) { one.MoveToPoint(); });
}

void SquadsController::MoveStop(int squadId, Vector2 position) {
    auto* squad = GetSquadById(squadId);
    if (!squad) return;
    squad->squadMovementController->MoveStop(position);
    squad->ForAlive([](Combatant& one) { one.MoveStop(); });
}

void SquadsController::CombatantShot(int attackingSquadId, int targetSquadId) {
    if (auto* squad = GetSquadById(attackingSquadId)) squad->CombatantFire(GetSquadById(targetSquadId));
}

float SquadsController::GetCardActionTime(CardType cardType) const {
    auto card = _profileController->profileData->cards.Get(cardType);
    int level = card ? card->cardLevel : 0;
    if (auto commander = _generalListController->GetImprovementGeneralData(cardType))
        return commander->GetActionTime(level);
    auto tactical = _tacticallListController->improvementTacticalList.Get(cardType);
    return tactical ? tactical->GetActionTime(level) : 0;
}

void SquadsController::OnUseAbility(CardType cardType, List<int> squadIds) {
    if (cardType != CardType::CommanderSupportTactic && cardType != CardType::CommanderArmoredFist) return;
    auto effect = cardType == CardType::CommanderSupportTactic ? CombatantEffect::SupportTacticSelf
                                                               : CombatantEffect::ArmoredFistSelf;
    ForEach(squadIds, [&](Squad& squad) {
        squad.ShowSelfSquadEffect(effect, GetCardActionTime(cardType), false, true);
    });
}

void SquadsController::OnUseTactical(CardType cardType, List<int> squadIds) {
    if (cardType != CardType::TacticalAirSupport || !_profileController->profileData->cards.Contains(cardType)) return;
    ForEach(squadIds, [&](Squad& squad) {
        if (!IsUnseen(squad))
            squad.ShowSelfSquadEffect(CombatantEffect::AirSupportHeal, GetCardActionTime(cardType), false, false);
    });
}

void SquadsController::ShowHeal(const List<int>& squadIds) {
    ForEach(squadIds, [&](Squad& squad) {
        if (!IsUnseen(squad)) squad.ShowSelfSquadEffect(CombatantEffect::SupportTruckHeal, HealSeconds, false, false);
    });
}

void SquadsController::HearSquadEvents() {
    auto& calls = *_battleUser;

    // Moving
    Hear(calls.OnMoveToPoint, [this](Ref<MoveToPointArgs> args) { MoveToPoint(args->squadId, args->point); });
    Hear(calls.OnMoveStop, [this](Ref<MoveStopArgs> args) { MoveStop(args->squadId, args->position); });

    // Fighting
    Hear(calls.OnCombatantShot,
         [this](Ref<CombatantShotArgs> args) { CombatantShot(args->attackingSquadId, args->targetSquadId); });
    Hear(calls.OnCombatantShotForce, [this](Ref<CombatantShotForceArgs> args) {
        auto* squad = GetSquadById(args->attackingSquadId);
        auto* target = GetSquadById(args->targetSquadId);
        if (squad && target) squad->CombatantShotForce(*target);
    });
    Hear(calls.OnTargetLost, [this](int squadId) {
        if (auto* squad = GetSquadById(squadId)) squad->squadAttackController->SetTarget(nullptr);
        else Log::Debug("squad null");
    });
    Hear(calls.OnSetSquadAttackEnabled, [this](Ref<SetSquadAttackEnabledArgs> args) {
        auto* squad = GetSquadById(args->squadId);
        if (!squad) return;
        squad->squadAttackController->isAttackEnabled = true;
        squad->squadAttackController->CheckSelfDamagePercent();
    });
    Hear(calls.OnSetIsAttackEnabledOnSquads, [this](Ref<SetIsAttackEnabledOnSquadsArgs> args) {
        ForEach(args->squadList, [&](Squad& squad) { squad.squadAttackController->isAttackEnabled = args->flag; });
    });
    Hear(calls.OnActivateSpecialAction, [this](Ref<ActivateSpecialActionArgs> args) {
        ForEach({args->squadId}, [](Squad& squad) {
            squad.ForAlive([](Combatant& one) { one.ActivateSpecialAction(); });
        });
    });

    // Hurt, healed, dead
    Hear(calls.OnSendSquadDamageSplash, [this](Ref<SendSquadDamageSplashArgs> args) {
        ForEach(args->squadId, [&](Squad& squad) {
            float ignored = args->ignoreArmor ? squad.Armor() : 0;
            squad.ForAlive([&](Combatant& one) { one.TakeDamage(args->damage, ignored); });
        });
    });
    Hear(calls.OnSendSquadCombatantDamage, [this](Ref<SendSquadCombatantDamageArgs> args) {
        ForEach({args->squadId}, [&](Squad& squad) {
            squad.ForAlive([&](Combatant& one) {
                if (one.thisId == args->combatantId) one.TakeDamage(args->damage, 0);
            });
        });
    });
    Hear(calls.OnMassDamage, [this](Ref<MassDamageArgs> args) {
        ForCombatants(args->squadIdList,
                      [&](Combatant& one) { one.TakeDamagePercentsFromMaxHp(args->damagePercent, true); });
    });
    Hear(calls.OnInfantryOperations, [this](Ref<InfantryOperationsArgs> args) {
        ForCombatants(args->squadDamagedBase, [&](Combatant& one) { one.TakeDamage(args->damage, 0); });
    });
    auto healPercent = [this](const List<int>& squadIds, float percent) {
        ForCombatants(squadIds, [&](Combatant& one) { one.OnHealPercent(percent); });
        ShowHeal(squadIds);
    };
    Hear(calls.OnHealPercent,
         [=](Ref<HealPercentArgs> args) { healPercent(args->squadsList, args->percentHeal); });
    Hear(calls.OnHeal, [this](Ref<HealArgs> args) {
        ForCombatants(args->squadsList, [&](Combatant& one) { one.OnHeal(args->healCount); });
        ShowHeal(args->squadsList);
    });
    Hear(calls.OnHealByAidKit, [=](Ref<HealByAidKitArgs> args) {
        Log::Debug(Format("[AidKitObject]  squad id {0} get aid kit. Heal percent : {1}", args->squadId,
                          args->healPercent));
        healPercent({args->squadId}, args->healPercent);
    });
    Hear(calls.OnUpdateHpBase, [this](int baseSquadId, float baseHp) {
        auto* squad = GetSquadById(baseSquadId);
        if (auto* base = squad ? squad->GetMainCombatant() : nullptr) base->UpdateBaseHp(baseHp);
    });
    Hear(calls.OnResetZeppelinHp, [this](Ref<ResetZeppelinHpArgs> args) {
        ForEach({args->squadId}, [](Squad& squad) {
            squad.ForAlive([](Combatant& one) { one.SetCurrentHp(one.maxHp); });
        });
    });
    Hear(calls.OnCombatantDestroy, &SquadsController::OnCombatantDestroy);
    Hear(calls.OnSquadDestroy, &SquadsController::OnSquadDestroyed);
    Hear(calls.OnSquadPhantomDestroy, [this](int squadId) {
        if (auto* squad = GetSquadById(squadId)) squad->SquadPhantomDestroyed();
    });
    Hear(_profile->OnGameResult, [this](Ref<GameResultArgs> args) { GameResultEvent(args->gameResults); });

    // Stunned, stronger, weaker
    Hear(calls.OnSquadsStun, [this](Ref<SquadsStunArgs> args) {
        if (args->isStun) ForEach(args->squads, [&](Squad& squad) { squad.AddStunTime(args->stunTime); });
    });
    Hear(calls.OnSquadsChemicalModifier, [this](Ref<SquadsChemicalModifierArgs> args) {
        ForEach(args->squads, [&](Squad& squad) {
            squad.squadAttackController->isAttackEnabled = !args->isChemicalEffect;
            if (args->isChemicalEffect) squad.AddStunTime(args->stunTime);
        });
    });
    Hear(calls.OnAddDamageModifierPercent, [this](Ref<AddDamageModifierPercentArgs> args) {
        ForEach(args->squadIdList, [&](Squad& squad) {
            squad.AddDamageModifierPercent(args->damageModifier);
            squad.AddDamageForceModifier(args->damageModifier);
        });
    });
    Hear(calls.OnAddArmorModifier, [this](Ref<AddArmorModifierArgs> args) {
        ForEach(args->squadIdList, [&](Squad& squad) { squad.AddArmorModifier(args->armorModifier); });
    });
    Hear(calls.OnRadiusAttackModifier, [this](Ref<RadiusAttackModifierArgs> args) {
        ForEach(args->squadIdList, [&](Squad& squad) { squad.AddRadiusAttackModifier(args->modifier); });
    });
    auto addSpeed = [this](const Map<String, Vector2>& squadsPos, float percent, bool attacksFaster) {
        for (auto& [id, point] : squadsPos) {
            auto* squad = GetSquadById(ToNumber<int>(id.Text()).value_or(-1));
            if (!squad) continue;
            if (attacksFaster) squad->SetAttackSpeedModifier(percent);
            if (point.x <= NoPoint) squad->AddSpeedModifier(percent);
            else squad->AddSpeedModifier(percent, point);
        }
    };
    Hear(calls.OnAttackSpeedModifier,
         [=](Ref<AttackSpeedModifierArgs> args) { addSpeed(args->squadsPos, args->powerUp, true); });
    Hear(calls.OnSpeedModifier,
         [=](Ref<SpeedModifierArgs> args) { addSpeed(args->squadsPos, args->speedModifier, false); });
    Hear(calls.OnUseAbility, &SquadsController::OnUseAbility);
    Hear(calls.OnUseTactical, &SquadsController::OnUseTactical);

    // Seen or not
    Hear(calls.OnNotifySquadIsSeen, &SquadsController::OnNotifySquadIsSeen);
    Hear(calls.OnNotifySquadIsLost, &SquadsController::OnNotifySquadIsLost);
    Hear(calls.OnUpdateFowRadius, &SquadsController::OnUpdateFowRadius);
    Hear(calls.OnSetInvisible, [this](Ref<SetInvisibleArgs> args) {
        Log::Debug(Format("[SetInvisible]  squad id {0} Invisible {1}", args->squadId,
                          args->isInvisible ? "True" : "False"));
        ForEach({args->squadId}, [&](Squad& squad) {
            if (args->isInvisible) squad.SetCombatantInvisibleMaterial();
            else squad.SetCombatantNormalMaterial();
        });
    });
}

}
