#include "client/arena/controllers/squad_events.h"
#include "base/log/log.h"
#include "base/text/number.h"
#include "client/arena/controllers/card_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/rpc/battle_user/arena_objects.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/modifiers.h"
#include "client/rpc/battle_user/tactical.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

constexpr float HealSeconds = 4;

static bool IsUnseen(const Squad& squad) { return squad.warringGroup == WarringGroup::Enemy && !squad.isVisible; }

template <class Call> void SquadEvents::ForEach(const List<int>& squadIds, Call call) const {
    for (int id : squadIds)
        if (auto* squad = _squadsController->GetSquadById(id)) call(*squad);
}
template <class Call> void SquadEvents::ForCombatants(const List<int>& squadIds, Call call) const {
    ForEach(squadIds, [&](Squad& squad) {
        for (auto& one : std::vector(squad.combatants))
            if (one) call(*one);
    });
}

void SquadEvents::OnEnabled() {
    HearFighting();
    HearDamage();
    HearHealing();
    HearModifiers();
    Hear(_battleUser->OnUseAbility, &SquadEvents::OnUseAbility);
    Hear(_battleUser->OnUseTactical, &SquadEvents::OnUseTactical);
    Hear(_battleUser->OnSetInvisible, [this](Ref<SetInvisibleArgs> args) {
        Log::Debug("[SetInvisible]  squad id {0} Invisible {1}", args->squadId, args->isInvisible);
        ForEach({args->squadId}, [&](Squad& squad) {
            if (args->isInvisible) squad.SetCombatantInvisibleMaterial();
            else squad.SetCombatantNormalMaterial();
        });
    });
}

void SquadEvents::HearFighting() {
    Hear(_battleUser->OnCombatantShotForce, [this](Ref<CombatantShotForceArgs> args) {
        auto* squad = _squadsController->GetSquadById(args->attackingSquadId);
        auto* target = _squadsController->GetSquadById(args->targetSquadId);
        if (squad && target) squad->CombatantShotForce(*target);
    });
    Hear(_battleUser->OnTargetLost, [this](int squadId) {
        if (auto* squad = _squadsController->GetSquadById(squadId)) squad->squadAttackController->SetTarget(nullptr);
        else Log::Debug("squad null");
    });
    Hear(_battleUser->OnSetSquadAttackEnabled, [this](Ref<SetSquadAttackEnabledArgs> args) {
        auto* squad = _squadsController->GetSquadById(args->squadId);
        if (!squad) return;
        squad->squadAttackController->isAttackEnabled = true;
        squad->squadAttackController->CheckSelfDamagePercent();
    });
    Hear(_battleUser->OnSetIsAttackEnabledOnSquads, [this](Ref<SetIsAttackEnabledOnSquadsArgs> args) {
        ForEach(args->squadList, [&](Squad& squad) { squad.squadAttackController->isAttackEnabled = args->flag; });
    });
    Hear(_battleUser->OnActivateSpecialAction, [this](Ref<ActivateSpecialActionArgs> args) {
        ForEach({args->squadId}, [](Squad& squad) {
            squad.ForAlive([](Combatant& one) { one.ActivateSpecialAction(); });
        });
    });
}

void SquadEvents::HearDamage() {
    Hear(_battleUser->OnSendSquadDamageSplash, [this](Ref<SendSquadDamageSplashArgs> args) {
        ForEach(args->squadId, [&](Squad& squad) {
            float ignored = args->ignoreArmor ? squad.Armor() : 0;
            squad.ForAlive([&](Combatant& one) { one.TakeDamage(args->damage, ignored); });
        });
    });
    Hear(_battleUser->OnSendSquadCombatantDamage, [this](Ref<SendSquadCombatantDamageArgs> args) {
        ForEach({args->squadId}, [&](Squad& squad) {
            squad.ForAlive([&](Combatant& one) {
                if (one.thisId == args->combatantId) one.TakeDamage(args->damage, 0);
            });
        });
    });
    Hear(_battleUser->OnMassDamage, [this](Ref<MassDamageArgs> args) {
        ForCombatants(args->squadIdList,
                      [&](Combatant& one) { one.TakeDamagePercentsFromMaxHp(args->damagePercent, true); });
    });
    Hear(_battleUser->OnInfantryOperations, [this](Ref<InfantryOperationsArgs> args) {
        ForCombatants(args->squadDamagedBase, [&](Combatant& one) { one.TakeDamage(args->damage, 0); });
    });
    Hear(_battleUser->OnSquadPhantomDestroy, [this](int squadId) {
        if (auto* squad = _squadsController->GetSquadById(squadId)) squad->SquadPhantomDestroyed();
    });
}

void SquadEvents::HearHealing() {
    auto healPercent = [this](const List<int>& squadIds, float percent) {
        ForCombatants(squadIds, [&](Combatant& one) { one.OnHealPercent(percent); });
        ShowHeal(squadIds);
    };
    Hear(_battleUser->OnHealPercent,
         [=](Ref<HealPercentArgs> args) { healPercent(args->squadsList, args->percentHeal); });
    Hear(_battleUser->OnHeal, [this](Ref<HealArgs> args) {
        ForCombatants(args->squadsList, [&](Combatant& one) { one.OnHeal(args->healCount); });
        ShowHeal(args->squadsList);
    });
    Hear(_battleUser->OnHealByAidKit, [=](Ref<HealByAidKitArgs> args) {
        Log::Debug("[AidKitObject]  squad id {0} get aid kit. Heal percent : {1}", args->squadId, args->healPercent);
        healPercent({args->squadId}, args->healPercent);
    });
    Hear(_battleUser->OnUpdateHpBase, [this](int baseSquadId, float baseHp) {
        auto* squad = _squadsController->GetSquadById(baseSquadId);
        if (auto* base = squad ? squad->GetMainCombatant() : nullptr) base->UpdateBaseHp(baseHp);
    });
    Hear(_battleUser->OnResetZeppelinHp, [this](Ref<ResetZeppelinHpArgs> args) {
        ForEach({args->squadId}, [](Squad& squad) {
            squad.ForAlive([](Combatant& one) { one.SetCurrentHp(one.maxHp); });
        });
    });
}

// Stunned, stronger, weaker
void SquadEvents::HearModifiers() {
    Hear(_battleUser->OnSquadsStun, [this](Ref<SquadsStunArgs> args) {
        if (args->isStun) ForEach(args->squads, [&](Squad& squad) { squad.AddStunTime(args->stunTime); });
    });
    Hear(_battleUser->OnSquadsChemicalModifier, [this](Ref<SquadsChemicalModifierArgs> args) {
        ForEach(args->squads, [&](Squad& squad) {
            squad.squadAttackController->isAttackEnabled = !args->isChemicalEffect;
            if (args->isChemicalEffect) squad.AddStunTime(args->stunTime);
        });
    });
    Hear(_battleUser->OnAddDamageModifierPercent, [this](Ref<AddDamageModifierPercentArgs> args) {
        ForEach(args->squadIdList, [&](Squad& squad) {
            squad.AddDamageModifierPercent(args->damageModifier);
            squad.AddDamageForceModifier(args->damageModifier);
        });
    });
    Hear(_battleUser->OnAddArmorModifier, [this](Ref<AddArmorModifierArgs> args) {
        ForEach(args->squadIdList, [&](Squad& squad) { squad.AddArmorModifier(args->armorModifier); });
    });
    Hear(_battleUser->OnRadiusAttackModifier, [this](Ref<RadiusAttackModifierArgs> args) {
        ForEach(args->squadIdList, [&](Squad& squad) { squad.AddRadiusAttackModifier(args->modifier); });
    });
    auto addSpeed = [this](const Map<String, Vector2>& squadsPos, float percent, bool attacksFaster) {
        for (auto& [id, point] : squadsPos) {
            auto* squad = _squadsController->GetSquadById(ToNumber<int>(id.Text()).value_or(-1));
            if (!squad) continue;
            if (attacksFaster) squad->SetAttackSpeedModifier(percent);
            if (point.x <= NoPoint.x) squad->AddSpeedModifier(percent);
            else squad->AddSpeedModifier(percent, point);
        }
    };
    Hear(_battleUser->OnAttackSpeedModifier,
         [=](Ref<AttackSpeedModifierArgs> args) { addSpeed(args->squadsPos, args->powerUp, true); });
    Hear(_battleUser->OnSpeedModifier,
         [=](Ref<SpeedModifierArgs> args) { addSpeed(args->squadsPos, args->speedModifier, false); });
}

float SquadEvents::GetCardActionTime(CardType cardType) const {
    auto card = _playerController->OwnCard(cardType);
    return _cardController->GetActionTime(cardType, card ? card->cardLevel : 0);
}

void SquadEvents::OnUseAbility(CardType cardType, List<int> squadIds) {
    if (cardType != CardType::CommanderSupportTactic && cardType != CardType::CommanderArmoredFist) return;
    auto effect = cardType == CardType::CommanderSupportTactic ? CombatantEffect::SupportTacticSelf
                                                               : CombatantEffect::ArmoredFistSelf;
    ForEach(squadIds, [&](Squad& squad) {
        squad.ShowSelfSquadEffect(effect, GetCardActionTime(cardType), false, true);
    });
}

void SquadEvents::OnUseTactical(CardType cardType, List<int> squadIds) {
    if (cardType != CardType::TacticalAirSupport || !_playerController->OwnCard(cardType)) return;
    ForEach(squadIds, [&](Squad& squad) {
        if (!IsUnseen(squad))
            squad.ShowSelfSquadEffect(CombatantEffect::AirSupportHeal, GetCardActionTime(cardType), false, false);
    });
}

void SquadEvents::ShowHeal(const List<int>& squadIds) {
    ForEach(squadIds, [&](Squad& squad) {
        if (!IsUnseen(squad)) squad.ShowSelfSquadEffect(CombatantEffect::SupportTruckHeal, HealSeconds, false, false);
    });
}

}
