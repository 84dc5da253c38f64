#include "client/arena/controllers/squads_controller.h"
#include "base/log/log.h"
#include "base/text/lower_case.h"
#include "client/arena/battleparts/auto_destroying.h"
#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/squad_features.h"
#include "client/arena/battleparts/squad_movement_controller.h"
#include "client/arena/battleparts/squad_visualizer.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/battle_reports.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/controllers/recast_lib.h"
#include "client/arena/controllers/restore_controller.h"
#include "client/arena/effects/awaited_squad.h"
#include "client/arena/effects/tactical_flares.h"
#include "client/arena/tutorial/tutorial_squads_controller.h"
#include "client/arena/ui/treasure_arena_panel.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/game_timer.h"
#include "common/content/references_containers.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

using SquadType = SquadInfo::SquadType;

int SquadsController::GetPriorityObstaclesSquads(SquadType type) const {
    auto data = _dependencyController->referencesContainers->squadContainer->GetSquadContainerData(type);
    if (data) return data->priority;
    Log::Error(Format("[SquadsController][AddSquad] Not found squad {0} in priorityObstaclesSquads. Please add squad "
                      "in dictionary.", type));
    return -1;
}

static float OnGround(Vector3 a, Vector3 b) { return std::hypot(a.x - b.x, a.z - b.z); }

void SquadsController::OnBegin() { _gameTimer->StartTimer(); }

void SquadsController::OnEnabled() {
    Hear(_battleUser->OnPlaySpawnCard, &SquadsController::CreateSquadHandler);
    Hear(_battleUser->OnReplaceSquadWithNew, &SquadsController::OnReplaceSquadWithNew);
    Hear(_battleUser->OnMoveToPoint, [this](auto args) { MoveToPoint(args->squadId, args->point); });
    Hear(_battleUser->OnMoveStop, [this](auto args) { MoveStop(args->squadId, args->position); });
    Hear(_battleUser->OnCombatantShot,
         [this](auto args) { CombatantShot(args->attackingSquadId, args->targetSquadId); });
    Hear(_battleUser->OnCombatantDestroy, &SquadsController::OnCombatantDestroy);
    Hear(_battleUser->OnSquadDestroy, &SquadsController::DestroySquad);  // with whoever is still alive here
    Hear(_battleUser->OnNotifySquadIsSeen, &SquadsController::OnNotifySquadIsSeen);
    Hear(_battleUser->OnNotifySquadIsLost, &SquadsController::OnNotifySquadIsLost);
    Hear(_battleUser->OnUpdateFowRadius, &SquadsController::OnUpdateFowRadius);
    Hear(_profile->OnGameResult, [this](auto args) { GameResultEvent(args->gameResults); });
}

void SquadsController::CreateSquadHandler(Ref<SquadSpawnData> squadData, WarringGroup side) {
    if (GetSquadById(squadData->squadId)) return;
    auto* squad = CreateSquad(squadData, side);
    if (!squad) return;
    for (auto& one : squad->combatants) {
        one->ShowSpawnAnimation();
        one->ShowSpawnEffect();
        if (side != WarringGroup::Player && squadData->isInvisible) one->DestroyParticles();
    }
    squad->CreatSquadsFromServer();
    if (side == WarringGroup::Enemy && squad->squadType != SquadType::Base && _battleReports)
        _battleReports->AddCardEnemyToAnalytic(squadData);
}

Squad* SquadsController::CreateSquad(Ref<SquadSpawnData> squadData, WarringGroup side) {
    auto place = squadData->squadSpawnPosition;
    if (auto* known = GetSquadById(squadData->squadId)) {
        known->object->SetWorldPosition({place.x, known->Position().y, place.y});
        known->ForAlive([](Combatant& one) {  // also who is on his way
            one.object->SetLocalPosition({one.offSet.x, one.object->LocalPosition().y, one.offSet.z});
        });
        return known;
    }
    auto* made = ObjectPool::Take(*_prefabsController->GetSquadPrefab(), battleTransform.Get(), {place.x, 0, place.y});
    made->name = Format("squad_{0}_{1}_{2}", squadData->squadId, NameOf(squadData->squadType), NameOf(side));
    return AddSquad(*made, squadData, side);
}

Squad* SquadsController::AddSquad(SceneObject& made, Ref<SquadSpawnData> squadData, WarringGroup side) {
    auto* squad = made.Get<Squad>();
    squads.emplace_back(squad);
    auto& arena = *_dependencyController;
    squad->Init(arena, squadData);
    squad->squadFeaturesDestroyed = squad->squadType == SquadType::RocketVehicle
                                        ? made.Add<SquadFeaturesDestroyedRocketVehicle>()
                                        : made.Add<SquadFeaturesDestroyed>();
    squad->squadFeaturesDestroyed->Init(arena, *squad);
    squad->SetWarringGroup(side);
    squad->CreateCombatants(GetPriorityObstaclesSquads(squad->squadType));
    StartRotationSquad(*squad);
    squad->SetVisible(side == WarringGroup::Player || squadData->isVisible);
    if (squadData->isInvisible) squad->SetCombatantInvisibleMaterial();
    squad->squadVisualizer->SetBadge(_prefabsController->GetSquadIcon(squad->squadType), squadData->squadLvl);
    squad->squadVisualizer->SetWaitingTime(squadData->waitingTimeTicks);
    squad->StartDeploy(squadData->waitingTimeTicks);
    bool isHeard = side == WarringGroup::Player && squad->squadType != SquadType::Universal &&
                   squad->squadType != SquadType::Base;
    if (isHeard)
        _audioManager->PlayRandomSound("battle_create_" + LowerCase(NameOf(squad->squadType)), false, {}, &made);
    return squad;
}

// Bases look at each other, so they wait for the second one.
void SquadsController::StartRotationSquad(Squad& squad) {
    if (squad.squadType != SquadType::Base) return squad.StartRotationCombatants();
    std::vector<Squad*> bases;
    for (auto& one : squads)
        if (one && one->squadType == SquadType::Base) bases.push_back(one);
    if (bases.size() >= 2)
        for (auto* base : bases) base->StartRotationCombatants();
}

void SquadsController::OnReplaceSquadWithNew(int oldSquadId, Ref<SquadSpawnData> data) {
    auto* old = GetSquadById(oldSquadId);
    if (!old) return Log::Warning("[SquadsController] No squad {0} to replace", oldSquadId);
    CreateSquadHandler(data, old->warringGroup);
    auto* squad = GetSquadById(data->squadId);
    auto* one = old->combatants.empty() ? old->lastDeadCombatant.Get() : old->combatants[0].Get();
    if (squad && one) squad->ForAlive([&](Combatant& fresh) {
        fresh.DestroyParticles();  // it doesn't drop in
        fresh.movement->moveTransform->SetWorldRotation(one->movement->moveTransform->WorldRotation());
    });
    old->SetVisible(false);
    for (auto& gone : old->combatants)
        if (gone) Destroy(gone->object);
    OnSquadDestroyed(oldSquadId);
}

void SquadsController::OnSquadDestroyed(int squadId) {
    auto* squad = GetSquadById(squadId);
    if (!squad) return;
    OnSquadDestroy(*squad);
    bool isTreasure = _profileController->playerData->typeLastBattle == BattleType::TreasureBattle;
    bool isBase = squad->squadType == SquadType::Base;
    if (isTreasure && squad->warringGroup == WarringGroup::Enemy && !isBase) FlyAmmo(*squad);
    std::erase(squads, Link(squad));
    if (isBase) destroyedBase.emplace_back(squad);
    squad->SquadDestroyed();
}

void SquadsController::FlyAmmo(Squad& squad) {
    auto* death = _prefabsController->GetTreasureSquadDeath();
    if (!death) return;
    auto place = squad.Position();
    ObjectPool::Take(*death, place)->Get<AutoDestroyingParticlesWithCallback>()->Init([=, this, type = squad.squadType] {
        if (_treasureArenaPanel) _treasureArenaPanel->FlyAmmo(type, place);
    });
}

void SquadsController::DestroySquad(int squadId) {
    auto* squad = GetSquadById(squadId);
    if (!squad) return;
    squad->ForAlive([&](Combatant& one) { squad->DestroyCombatant(one); });
    OnSquadDestroyed(squadId);
}

void SquadsController::MoveToPoint(int squadId, Vector2 point) {
    if (auto* squad = GetSquadById(squadId)) squad->squadMovementController->MoveToPoint(point);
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

void SquadsController::OnCombatantDestroy(int squadId) {
    if (auto* squad = GetSquadById(squadId)) squad->CombatantDestroyed();
}

Squad* SquadsController::GetSquadById(int squadId) const {
    for (auto& squad : squads)
        if (squad && squad->squadId == squadId) return squad;
    return nullptr;
}

Squad* SquadsController::GetSquadByTypeAndWarringGroup(SquadType squadType, WarringGroup side) const {
    for (auto& squad : squads)
        if (squad && squad->squadType == squadType && squad->warringGroup == side) return squad;
    return nullptr;
}

Squad* SquadsController::GetZeppelin(WarringGroup side) const {
    for (auto& squad : squads)
        if (squad && squad->squadType == SquadType::Zeppelin && squad->warringGroup != side) return squad;
    return nullptr;
}

bool SquadsController::IsPositionVisibleBySquads(Vector3 position) const {
    return std::any_of(squads.begin(), squads.end(), [&](auto& squad) {
        return squad && OnGround(squad->Position(), position) <= squad->fowRadius;
    });
}

// By his squads or by the light of a flare
bool SquadsController::IsPositionSeenByPlayer(Vector3 position) const {
    for (auto& squad : squads)
        if (squad && squad->warringGroup == WarringGroup::Player &&
            OnGround(squad->Position(), position) <= squad->fowRadius) return true;
    for (auto* one : battleTransform->ChildList())
        if (auto* flares = one->Get<TacticalFlares>())
            for (auto* flare : flares->Lit())
                if (OnGround(flare->WorldPosition(), position) <= flares->radius) return true;
    return false;
}

std::vector<Combatant*> SquadsController::GetDistanceToCombatantsInRadius(Vector3 center, float radius) const {
    std::vector<Combatant*> found;
    for (auto& squad : squads)
        if (squad && squad->warringGroup == WarringGroup::Enemy) squad->ForAlive([&](Combatant& one) {
            if ((one.object->WorldPosition() - center).Length() <= radius) found.push_back(&one);
        });
    return found;
}

void SquadsController::OnNotifySquadIsSeen(int squadId) {
    auto* squad = GetSquadById(squadId);
    if (!squad) return void(_squadsSeen.insert(squadId));
    auto* restore = _dependencyController->restoreController.Value();
    if (restore && restore->IsBehind()) return;  // the answer says so again, and where he is now
    squad->SetVisible(true);
    if (!_arenaLoader->isLoadNavmesh) return;
    auto place = squad->Position();
    if (auto* marker = _prefabsController->GetNotificationPrefab())
        ObjectPool::Take(*marker, {place.x, RecastLib::GetHeightShell(place.x, place.z) + 30, place.z});
    _squadsSeen.erase(squadId);
}

void SquadsController::OnNotifySquadIsLost(int squadId) {
    for (auto& squad : squads)
        if (squad && squad->squadId == squadId) squad->SetVisible(false);
    _squadsSeen.erase(squadId);
}

void SquadsController::ReCheckNotifySquadIsSeen() {
    for (int squadId : std::exchange(_squadsSeen, {})) OnNotifySquadIsSeen(squadId);
}

void SquadsController::OnUpdateFowRadius(int squadId, float radius) {
    if (auto* squad = GetSquadById(squadId)) squad->UpdateFowRadius(radius);
    else Log::Debug("в списке нет такого отряда   id  = " + std::to_string(squadId));
}

void SquadsController::EndOrders() {
    if (auto* tutorial = _dependencyController->tutorialSquadsController.Value()) tutorial->isSquadControl = false;
    for (auto& squad : squads) {
        if (!squad || squad->warringGroup != WarringGroup::Player || squad->squadType == SquadType::Base) continue;
        squad->squadVisualizer->EndTouch();
    }
}

void SquadsController::GameResultEvent(GameResults) {
    auto isOfFallenBase = [this](const SceneObject* part) {  // or of what is said beside it
        return std::any_of(destroyedBase.begin(), destroyedBase.end(), [=](auto& base) {
            return base && base->lastDeadCombatant && part->IsBelow(base->lastDeadCombatant->object);
        });
    };
    for (auto* animator : battleTransform->GetAllBelow<Animator>())
        if (!isOfFallenBase(animator->object)) animator->SetEnabled(false);
    for (auto* awaited : battleTransform->GetAllBelow<AwaitedSquad>()) awaited->StopAllRoutines();
    for (auto& squad : squads)
        if (squad) squad->UnSubscribe();
}

}
