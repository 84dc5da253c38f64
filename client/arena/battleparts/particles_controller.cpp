#include "client/arena/battleparts/particles_controller.h"
#include "base/log/log.h"
#include "client/arena/controllers/arena_loader.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

static const std::map<CardType, std::vector<PfxType>> fxByCardTypes = {
    {CardType::DeploySupportTruck, {PfxType::CombatantHeal}},
    {CardType::DeployRookie, {PfxType::ShotGun, PfxType::ShotGunSolderFire, PfxType::BullitGun}},
    {CardType::DeployBrowningMan, {PfxType::ShotGun, PfxType::ShotGunFire, PfxType::BullitHeavyMachinegun}},
    {CardType::DeployMGTeam, {PfxType::ShotGun, PfxType::BullitGun}},
    {CardType::DeployFlamethrowers, {PfxType::Fireshot}},
    {CardType::DeployRocketVehicle, {PfxType::ShotRocketVehicle}},
    {CardType::DeployMortarTeam, {PfxType::ShotMortar}},
    {CardType::DeployWarDogs, {PfxType::ShotWarDogs}},
    {CardType::DeployM20ArmorBreaker, {PfxType::ShotArmorBreaker}},
    {CardType::DeployRangers, {PfxType::ShotRangers}},
    {CardType::DeployTeslaTank, {PfxType::ShotTeslaTank}},
    {CardType::TacticalZeppelin, {PfxType::ShotZeppelin}}};

const SceneObject* ParticlesController::LoadParticlesInPool(PfxType pfxType) {
    auto entry = FindBy(&ParticleseData::particles, pfxType, arenaParticlesPrefabsContainer->particles);
    if (!entry) {
        Log::Error(Format("[CreatePfxPool] Not found fx '{0}' in Particles List", pfxType));
        return nullptr;
    }
    // What burns on somebody has his scale.
    auto particles = Format("ParticleSystem effect={0} scaling=Hierarchy{1}", NameOf(pfxType),
                            entry->isLasting ? " loops" : " + AutoDestroingParticles withLifeTime=yes");
    auto& made = _particles[pfxType];
    made = Template::Read(entry->look.IsNull() ? "Effect: " + particles
                                               : Format("Effect use={0}\n    Particles: {1}", entry->look, particles));
    ObjectPool::Make(&made->Top(), entry->count);
    return &made->Top();
}

const SceneObject* ParticlesController::GetPfx(PfxType pfxType) {
    if (pfxType == PfxType::Empty) return nullptr;
    auto known = _particles.find(pfxType);
    return known == _particles.end() ? LoadParticlesInPool(pfxType) : &known->second->Top();
}

SceneObject* ParticlesController::SpawnFx(PfxType pfxType, Vector3 position) {
    if (auto* pfx = GetPfx(pfxType)) return ObjectPool::Take(*pfx, position);
    Log::Debug("Pfx of type {0} wasn't spawned, prefab is null", pfxType);
    return nullptr;
}
SceneObject* ParticlesController::SpawnFx(PfxType pfxType, SceneObject* parent) {
    auto* pfx = GetPfx(pfxType);
    return pfx ? ObjectPool::Take(*pfx, parent, Vector3()) : nullptr;
}

void ParticlesController::CreatePfxPool(List<CardType> cardTypes) {
    for (auto pfxType : {PfxType::TankFire, PfxType::ShotUniversal, PfxType::BullitTankSimple}) GetPfx(pfxType);
    for (auto cardType : cardTypes)
        if (auto needed = fxByCardTypes.find(cardType); needed != fxByCardTypes.end())
            for (auto pfxType : needed->second) GetPfx(pfxType);
}

Ref<Material> ParticlesController::GetPlaneMaterial(WarringGroup warringGroup) const {
    if (warringGroup == WarringGroup::Player) return bluePlane;
    return warringGroup == WarringGroup::Enemy ? redPlane : nullptr;
}

PfxType ParticlesController::ForView(PfxType pfxType) {
    if (!ArenaLoader::IsFront()) TryParse(NameOf(pfxType) + "Rev", pfxType);
    return pfxType;
}

}
