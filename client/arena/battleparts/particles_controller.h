#pragma once
#include <map>
#include "common/content/pfx_type.h"
#include "common/base_behaviour.h"
#include "common/content/arena_prefabs_container.h"
#include "common/data/battle.h"
#include "engine/effects/material.h"
#include "engine/scenes/template.h"

namespace Kestrova::Client {

// The battle's one source of particles, which come from the object pool. Most give themselves back when they have played;
// those that the container calls lasting wait for their owner.
class ParticlesController : public BaseBehaviour {
public:
    CLASS(ParticlesController, BaseBehaviour)
    FIELDS(
        (Ref<ArenaParticlesPrefabsContainer>) arenaParticlesPrefabsContainer,
        (Ref<Material>) bluePlane,
        (Ref<Material>) redPlane)

    const SceneObject* GetPfx(PfxType pfxType);  // what they are copies of
    // An effect goes along its object's upright axis (y), whereas a model looks along z.
    SceneObject* SpawnFx(PfxType pfxType, Vector3 position);     // none for Empty
    SceneObject* SpawnFx(PfxType pfxType, SceneObject* parent);  // in its middle
    // Makes in advance what a battle with these cards shows at once.
    void CreatePfxPool(List<CardInfo::CardType> cardTypes);
    Ref<Material> GetPlaneMaterial(WarringGroup warringGroup) const;
    // Some have another kind for who plays from the other side: its name ends in "Rev".
    static PfxType ForView(PfxType pfxType);

private:
    const SceneObject* LoadParticlesInPool(PfxType pfxType);

    std::map<PfxType, std::unique_ptr<Template>> _particles;  // those asked for so far
};

}
