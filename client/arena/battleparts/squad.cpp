#include "client/arena/battleparts/squad.h"
#include "base/log/log.h"
#include "client/arena/battleparts/auto_destroying.h"
#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/battleparts/squad_features.h"
#include "client/arena/battleparts/squad_ir.h"
#include "client/arena/battleparts/squad_movement_controller.h"
#include "client/arena/battleparts/squad_visualizer.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/controllers/restore_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/ui/game_timer.h"
#include "common/utils.h"
#include "engine/navigation/agent.h"
#include "engine/scenes/find.h"
#include "engine/scenes/object_pool.h"
#include "engine/space/collider.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

using SquadType = SquadInfo::SquadType;

constexpr float TicksPerSecond = 10;

void Squad::OnWake() {
    squadMovementController = Get<SquadMovementController>();
    squadVisualizer = Get<SquadVisualizer>();
}

void Squad::Init(const DependencyController& dependencies, Ref<SquadSpawnData> data) {
    _dependencies = &dependencies;
    squadData = data;
    squadId = data->squadId;
    level = data->squadLvl;
    squadType = data->squadType;
    sizeRadius = data->sizeRadius;
    auto table = TypeTable();
    unitType = table ? table->GetUnitType() : data->unitType;
    squadModifier = {};
    isDestroy = isPhantomDestroy = false;
    stunTimeTick = 0;

    squadVisualizer->Init(dependencies, *this);
    dependencies.gameTimer->Tick.Add(this, &Squad::OnTick);
    _isListening = true;
    if (auto* restore = dependencies.restoreController.Value())
        restore->OnRestoreBattle.Add(this, &Squad::OnRestoreBattle);
    squadMovementController->Init(dependencies, *this);
    squadAttackController = SquadAttackController::Make(squadType);
    squadAttackController->Init(dependencies, *this, *data);
}

void Squad::SetWarringGroup(WarringGroup player) {
    warringGroup = player;
    AddTouches();
    float range = squadData->attackRadius;
    auto table = TypeTable();
    if (range <= 0 && table) range = std::max(range, table->GetRadiusAction(level));
    squadVisualizer->SetRange(range);
}

// A kind that only a later server knows is none.
bool Squad::IsBuilding() const {
    using enum SquadInfo::UnitType;
    return unitType == Building || unitType == FlyingBuilding || unitType == Base;
}

// Who touches a squad means a good part of the field around it.
void Squad::AddTouches() {
    auto table = TypeTable();
    bool isSteered = warringGroup == WarringGroup::Player && !IsBuilding() &&
                     !(table && table->squadDifferences && table->squadDifferences->disableDirectControl);
    if (isSteered) centerSquad->Add<PlayerSquadIR>()->Init(*_dependencies, *this);
    else centerSquad->Add<SquadIR>()->Init(*_dependencies, *this);
    auto* collider = centerSquad->Add<CapsuleCollider>();
    collider->radius = sizeRadius * 3;
    // A building mustn't hide who stands before it.
    collider->center = {0, IsBuilding() ? 10 - collider->radius : 10, 0};
    collider->height = 20;
}

void Squad::CreateCombatants(int priorityObstacle) {
    for (auto& data : squadData->squadCombatants) CreateCombatant(data, priorityObstacle);
    if (squadData->squadPhantomCombatants.IsNull() || squadData->squadPhantomCombatants.IsEmpty()) return;
    for (auto& phantom : squadData->squadPhantomCombatants)
        CreateCombatant(New<CombatantSpawnData>(phantom->id, phantom->squadType, phantom->offsetPosition, 0.f,
                                                phantom->maxHp), priorityObstacle);
    SquadPhantomDestroyed();
}

void Squad::CreateCombatant(Ref<CombatantSpawnData> data, int priorityObstacle) {
    auto& prefabs = *_dependencies->prefabsController;
    auto& container = prefabs.GetCombatantContainerData(data->squadType);
    auto* made = ObjectPool::Take(container.combatantTemplate->Top(), combatantsTransform.Get(),
                                  {data->offsetPosition.x, 0, data->offsetPosition.y});
    made->name = Format("combatant_{0}_{1}", data->id, NameOf(data->squadType));
    auto* combatant = made->Get<Combatant>();
    combatant->Init(*_dependencies, *this, data, prefabs.GetCombatantVisualizer(made));
    combatants.emplace_back(combatant);
    bool isEnemy = warringGroup == WarringGroup::Enemy;
    combatant->SetMaterial(isEnemy ? container.enemySideMaterial : container.mySideMaterial);
    combatant->SetVisibility(!isEnemy);
    auto* agent = combatant->Get<NavigationAgent>();
    if (agent && priorityObstacle != -1) agent->priority = priorityObstacle;
}

void Squad::StartRotationCombatants() {
    auto enemy = warringGroup == WarringGroup::Enemy ? WarringGroup::Player : WarringGroup::Enemy;
    auto* base = _dependencies->squadsController->GetSquadByTypeAndWarringGroup(SquadType::Base, enemy);
    if (!base) Log::Debug("Обект вражеской базы не создан");
    auto place = base ? base->Position() : Position();
    ForAlive([&](Combatant& one) { one.movement->SetRotation(place); });
}

void Squad::StartDeploy(int waitingTimeTicks) {
    if (waitingTimeTicks != 0) ForAlive([](Combatant& one) {
        if (one.thisAnimator) one.thisAnimator->SetTrigger("deploy");
    });
}

void Squad::CreatSquadsFromServer() {
    ForAlive([](Combatant& one) { one.CreatCombatantFromServer(); });
}

void Squad::OnTick() {
    if (stunTimeTick > 0) {
        --stunTimeTick;
        _nowServerTime = _dependencies->time->ServerNow();
        if (stunTimeTick <= 0) {
            squadMovementController->UpdateOnMoving();
            EndStun();
        }
    }
    ForAlive([](Combatant& one) { one.movement->OnTick(); });
    squadVisualizer->SetWaitingTimerGroup(isVisible);
}

void Squad::MoveCenter() {
    Vector3 sum;
    int count = 0;
    ForAlive([&](Combatant& one) {
        sum = sum + one.object->WorldPosition();
        ++count;
    });
    if (count) centerSquad->SetWorldPosition(sum * (1.f / count));
}

void Squad::OnLateStep() {
    ForAlive([this](Combatant& one) {
        one.movement->Follow();
        one.UpdateSteps();
        if (one.isAngleAttack || squadMovementController->isMoving) one.movement->AttackRotate();
    });
    MoveCenter();
}

void Squad::AddStunTime(float stunTime) {
    float ticks = stunTime * TicksPerSecond;
    if (stunTimeTick >= ticks) return;
    stunTimeTick = ticks;
    squadMovementController->Interrupt();
    _nowServerTime = _dependencies->time->ServerNow();
    if (!_stunEffect) _stunEffect = _dependencies->particlesController->SpawnFx(PfxType::StunEffect, centerSquad);
}

void Squad::EndStun() { FadeBack(std::exchange(_stunEffect, {})); }

// Time went on while the line was down. What is over by then ends with the next step.
void Squad::OnRestoreBattle(Ref<GetRestoreMatchDataArgs> args) {
    if (stunTimeTick <= 0) return;
    auto elapsed = DateTime::FromUnixSeconds(args->newServerTime) - _nowServerTime;
    stunTimeTick = std::max(1.f, stunTimeTick - std::ceil(float(elapsed.TotalSeconds())) * TicksPerSecond);
}

Combatant* Squad::GetMainCombatant() const {
    for (auto& one : combatants)
        if (one && !one->isDead) return one.Get();
    return nullptr;
}

float Squad::CombatantsDirection() const {
    std::vector<float> angles;
    ForAlive([&](Combatant& one) { angles.push_back(one.movement->moveTransform->LocalAngles().y); });
    return Utils::MeanAngle(angles);
}

Ref<ImprovementSquadData> Squad::TypeTable() const {
    return _dependencies->improvementSquadListController->improvementSquadList.Get(squadType);
}
float Squad::GetRadiusAttack(int levelCard) const {
    auto table = TypeTable();
    return table ? table->GetRadiusAttack(levelCard) : 0;
}
int Squad::getWaitingTimeSeconds() const {
    auto table = TypeTable();
    return table ? table->GetWaitingTimeSeconds() : 0;
}

void Squad::CombatantDestroyed() {
    if (auto* first = GetMainCombatant()) DestroyCombatant(*first);
}

void Squad::DestroyCombatant(Combatant& combatant) {
    if (combatant.isDead) return;
    combatant.SetVisibility(true);
    lastDeadCombatant = &combatant;
    combatant.SetDead();
}

void Squad::RemoveCombatant(Combatant* combatant) { std::erase(combatants, Link(combatant)); }

void Squad::UpdateFowRadius(float radius) {
    fowRadius = radius;
    for (auto& one : combatants)
        if (one) one->UpdateFowRadius(radius);
}

void Squad::SetVisible(bool flag) {
    if (!flag) squadVisualizer->PointerUpHandler();  // also if a finger is still on it
    if (warringGroup == WarringGroup::Enemy) centerSquad->SetActive(flag);
    isVisible = flag;
    ForAlive([=](Combatant& one) { one.SetVisibility(flag); });  // the dead lie where they were seen to fall
}

void Squad::SetCombatantInvisibleMaterial() {
    ForAlive([](Combatant& one) { one.SetCombatantInvisibleMaterial(); });
}
void Squad::SetCombatantNormalMaterial() {
    ForAlive([](Combatant& one) { one.SetCombatantNormalMaterial(); });
}

void Squad::ShowSelfSquadEffect(CombatantEffect type, float time, bool withDead, bool onCanvas) {
    for (auto& one : combatants)
        if (one && (withDead || !one->isDead)) one->visualizer->AddSelfEffect(type, time, onCanvas);
}
void Squad::ShowShotSquadEffect(CombatantEffect type, float time) {
    ForAlive([&](Combatant& one) {
        if (auto* shot = one.GetShotEffectHandler()) shot->AddBullitEffect(type, time);
    });
}

void Squad::SquadPhantomDestroyed() {
    if (squadFeaturesDestroyed) squadFeaturesDestroyed->PhantomDestroyed();
}

void Squad::UnSubscribe() {
    if (!std::exchange(_isListening, false)) return;
    _dependencies->gameTimer->Tick.Remove(this, &Squad::OnTick);
    squadAttackController->UnSubscribe();
    squadMovementController->Stop();
    for (auto& one : combatants)
        if (one) one->movement->UnSubscribe();
    squadVisualizer->SetWaitingTimerGroup(false);
}

void Squad::SquadDestroyed() {
    UnSubscribe();
    squadVisualizer->EndTouch();
    isDestroy = true;
    for (auto* collider : object->GetAllBelow<Collider>(true)) collider->SetEnabled(false);
    EndStun();
    Start(EndWhenAllAreGone());
}

Routine Squad::EndWhenAllAreGone() {
    while (std::any_of(combatants.begin(), combatants.end(), [](auto& one) { return bool(one); }))
        co_await NextFrame();
    squadFeaturesDestroyed->Destroy();
}

void Squad::OnDisabled() {
    if (!squadData) return;
    UnSubscribe();
    if (auto* restore = _dependencies->restoreController.Value())
        restore->OnRestoreBattle.Remove(this, &Squad::OnRestoreBattle);
}

}
