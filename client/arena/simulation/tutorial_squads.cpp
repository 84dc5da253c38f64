#include "client/arena/simulation/tutorial_squads.h"
#include <algorithm>
#include "base/log/log.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_card.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/match_state.h"
#include "client/rpc/battle_user/modifiers.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

static Ref<SquadSpawnData> SpawnData(const ImprovementSquadDataEntry& values, const ImprovementSquadData& type,
                                     int level) {
    auto data = New<SquadSpawnData>();
    data->splashRadius = values.splash;
    data->powerDownArmor = type.GetPowerDownArmor(level);
    data->ignoreArmor = type.GetIgnoreArmor();
    data->sizeRadius = values.sizeRadius;
    data->speed = values.speed;
    data->attackDelay = values.attackDelay;
    data->armor = values.armor;
    data->damage = values.damageAttack;
    data->attackRadiusMin = values.radiusAttackMin;
    data->attackRadius = values.radiusAttack;
    data->isHeavy = values.isHeavy;
    return data;
}

TutorialSquad* TutorialSquads::AddSquad(const CardActivationInfo& card, WarringGroup side, SquadArrival arrival) {
    auto& setup = battle.setup;
    auto squadType = setup.cardToSquad.Get(card.cardType, SquadInfo::SquadType::None);
    auto type = setup.squadTypes.Get(squadType);
    if (!type) {
        std::string name = NameOf(card.cardType);  // the squad's own, behind "Deploy"
        Log::Error("[AddSquad] Error! Not found type squad in _squadTypeToClassConverter: squadType " +
                   name.substr(name.starts_with("Deploy") ? 6 : 0));
        return nullptr;
    }
    auto values = type->GetImprovementSquadDataEntry(arrival.cardLevel);
    battle.rules->Adjust(values, card.cardType, side);
    auto data = SpawnData(values, *type, arrival.cardLevel);
    data->squadType = squadType;
    data->unitType = type->GetUnitType();
    data->squadId = arrival.squadId ? *arrival.squadId : ReserveId();
    data->squadLvl = arrival.cardLevel;
    data->isAttackEnabled = arrival.isActive;
    data->isVisible = arrival.isSeen;

    auto* onPoint = dynamic_cast<const CardActivationInfoWithPos*>(&card);
    auto place = onPoint ? onPoint->pos : battle.rules->PlaceOnLane(card.lane, side, data->unitType);
    if (squadType == SquadInfo::SquadType::Universal) place.y += side == WarringGroup::Player ? 30 : -30;
    auto free = arrival.isFindNewPos ? GetFreePosition(data->squadId, place, values.sizeRadius, side) : NoPoint;
    data->squadSpawnPosition = free == NoPoint ? place : free;

    auto& squad = battle.Make<TutorialSquad>(battle, data, side, values, *type);
    squad.isActive = arrival.isActive;
    battle.rules->GiveAbilities(squad);
    for (auto& one : squad.combatants)
        data->squadCombatants.Add(New<CombatantSpawnData>(one.id, squadType, one.offset, one.hp, one.maxHp));
    squadsList.push_back(&squad);
    if (side == WarringGroup::Player) OnAddSquadPlayer(squad);
    else if (side != WarringGroup::Neutral && arrival.isSendSquad)
        battle.Tell("PlaySpawnCard", New<PlaySpawnCardArgs>(data, WarringGroup::Enemy));
    return &squad;
}

TutorialSquad& TutorialSquads::AddNeededSquad(const CardActivationInfo& card, WarringGroup side, SquadArrival arrival) {
    auto* squad = AddSquad(card, side, arrival);
    if (!squad) throw OperationException(Format("the battle can't do without the squad of {0}", card.cardType));
    return *squad;
}

void TutorialSquads::RemoveSquad(TutorialSquad& squad) {
    squad.isRemoved = true;
    std::erase(squadsList, &squad);
    OnSquadFallen(squad);
}

TutorialSquad* TutorialSquads::GetSquad(int squadId) const {
    auto squad = std::ranges::find(squadsList, squadId, &TutorialSquad::squadId);
    return squad == squadsList.end() ? nullptr : *squad;
}

TutorialSquad* TutorialSquads::GetBase(WarringGroup side) const {
    auto base = std::ranges::find(baseSquads, side, &TutorialSquad::playerType);
    return base == baseSquads.end() ? nullptr : *base;
}

template <class Test> static TutorialSquads::Squads Those(const TutorialSquads::Squads& all, Test test) {
    TutorialSquads::Squads some;
    std::ranges::copy_if(all, std::back_inserter(some), test);
    return some;
}

TutorialSquads::Squads TutorialSquads::GetSquadsInRadius(Vector2 center, float radius, WarringGroup excluded) const {
    return Those(squadsList, [=](auto* squad) {
        return squad->playerType != excluded && Distance(squad->position, center) <= radius;
    });
}

TutorialSquads::Squads TutorialSquads::GetAllSquadsByPlayer(WarringGroup side) const {
    return Those(squadsList, [=](auto* squad) { return squad->playerType == side; });
}

TutorialSquads::Squads TutorialSquads::GetAllEnemySquadsByPlayer(WarringGroup side) const {
    return Those(squadsList, [=](auto* squad) { return squad->playerType != side; });
}

TutorialSquads::Squads TutorialSquads::GetEnemySquadsInROF(const TutorialSquad& squad) const {
    auto enemies = Those(squadsList, [&](auto* other) {
        return other->playerType != squad.playerType && IsTargetInRange(squad, *other) && squad.CanHit(*other);
    });
    std::ranges::stable_sort(enemies, {}, [&](auto* other) { return Distance(other->position, squad.position); });
    return enemies;
}

TutorialSquad* TutorialSquads::GetNearestEnemySquadsInROF(const TutorialSquad& squad) const {
    auto enemies = GetEnemySquadsInROF(squad);
    return enemies.empty() ? nullptr : enemies[0];
}

bool TutorialSquads::IsTargetInRange(const TutorialSquad& squad, const TutorialSquad& target) const {
    float distance = Distance(squad.position, target.position);
    return target.GetVisible() && target.isActive && distance >= squad.radiusAttackMin &&
           distance <= squad.radiusAttack;
}

bool TutorialSquads::GetDestroyPlane(WarringGroup side) const {
    return std::ranges::any_of(squadsList, [=](auto* squad) {
        return squad->squadType == SquadInfo::SquadType::Zeppelin && squad->playerType != side;
    });
}

bool TutorialSquads::IsCollisionWithOtherSquad(int squadId, Vector2 point, float radius) const {
    return std::ranges::any_of(squadsList, [=](auto* squad) {
        return squad->squadId != squadId && Distance(squad->position, point) <= 2 * (squad->sizeRadius + radius);
    });
}

// In growing squares
static std::vector<Vector2> PlacesAround(Vector2 target, float radius, int rings) {
    std::vector<Vector2> places = {target};
    for (int ring = 1; ring <= rings; ++ring) {
        float side = float(ring) * radius;
        for (bool isUpright : {false, true})
            for (int step = -ring; step < ring; ++step)
                for (float across : {-side, side}) {
                    float along = float(step) * radius;
                    places.push_back(target + (isUpright ? Vector2{across, along} : Vector2{along, across}));
                }
    }
    return places;
}

Vector2 TutorialSquads::GetFreePosition(int squadId, Vector2 target, float radius, WarringGroup owner) const {
    auto places = PlacesAround(target, radius, battle.rules->RingsToSearch(radius));
    if (owner != WarringGroup::None)
        std::ranges::stable_partition(places, [&](auto place) { return !battle.rules->IsBehind(place, target, owner); });
    auto free = std::ranges::find_if(places, [&](auto place) {
        return Ground::IsFree(place) && !IsCollisionWithOtherSquad(squadId, place, radius);
    });
    return free == places.end() ? NoPoint : *free;
}

void TutorialSquads::TellDamage(const Squads& squads, float damage, bool ignoresArmor) {
    battle.Tell("SendSquadDamageSplash", New<SendSquadDamageSplashArgs>(IdsOf(squads), damage, ignoresArmor));
}

void TutorialSquads::Strike(const Squads& squads, float damage, bool ignoresArmor) {
    TellDamage(squads, damage, ignoresArmor);
    for (auto* squad : squads) squad->TakeDamage(damage, ignoresArmor);
}

void TutorialSquads::Burn(const Squads& squads, float damage) {
    for (auto* squad : squads) squad->TakeDamage(damage);
    TellDamage(squads, damage);
}

void TutorialSquads::AddDamagePercent(CardType cause, const Squads& squads, float percent) {
    if (squads.empty()) return;
    for (auto* squad : squads) {
        squad->squadModifier.damageModifier += percent * squad->damageAttack / 100;
        squad->squadModifier.damageForceModifier += percent * squad->damageAttackForce / 100;
    }
    battle.Tell("AddDamageModifierPercent", New<AddDamageModifierPercentArgs>(cause, IdsOf(squads), percent));
}

void TutorialSquads::UpdateFowRadius(int squadId, float radius) {
    battle.Tell("UpdateFowRadius", New<UpdateFowRadiusArgs>(squadId, radius));
}

void TutorialSquads::NotifySquadIsSeen(WarringGroup squadSide, int squadId) {
    if (squadSide == WarringGroup::Enemy) battle.Tell("NotifySquadIsSeen", New<NotifySquadIsSeenArgs>(squadId));
}

void TutorialSquads::NotifySquadIsLost(WarringGroup squadSide, int squadId) {
    if (squadSide == WarringGroup::Enemy) battle.Tell("NotifySquadIsLost", New<NotifySquadIsLostArgs>(squadId));
}

void TutorialSquads::AddBaseSquad(TutorialSquad& squad) {
    baseSquads.push_back(&squad);
    toldHealth[int(squad.playerType)] = squad.hp;
}

void TutorialSquads::TellBaseHealth() {
    for (auto* base : baseSquads) {
        float now = std::max(base->combatants[0].hp, 0.f);
        if (std::exchange(toldHealth[int(base->playerType)], now) != now)
            battle.Tell("UpdateHpBase", New<UpdateHpBaseArgs>(base->squadId, now));
    }
}

void TutorialSquads::OnSquadEndDrag(int squadId, Vector2 point) {
    auto* squad = GetSquad(squadId);
    if (!squad) return;
    squad->isLed = true;
    squad->MoveTo(point);
}

void TutorialSquads::SquadDoubleTouch(int squadId) {
    auto* squad = GetSquad(squadId);
    if (!squad) return;
    squad->StopMovement();
    squad->ResetTickAction();
}

}
