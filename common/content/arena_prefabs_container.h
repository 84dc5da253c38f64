#pragma once
#include "common/content/pfx_type.h"
#include "common/content/data_container.h"
#include "common/data/card.h"
#include "engine/effects/material.h"

namespace Kestrova::Client {

ENTRY(TargetImagesObjects, (CardInfo::CardType) cardType, (const Template*) prefab);

ENTRY(Battlefield,
    (String) arena,   // as the server calls it
    (String) field,   // of content/arenas and content/ground
    (String) sound);  // of the surroundings

// What the battle makes copies of.
struct ArenaPrefabsContainer : DataContainer {
    DATA(ArenaPrefabsContainer,
        (const Template*) testSoldier,  // stands in for a squad without a look of its own
        (const Template*) testSquad,
        (const Template*) notificationPrefab,  // over a squad that comes into sight
        (const Template*) explosivePrefab,
        (const Template*) aidKitPrefab,
        (const Template*) flamePrefab,
        (const Template*) minePrefab,
        (const Template*) headShotRocketPrefab,
        (const Template*) combatantVisualizer,
        (const Template*) whiteFla,
        (const Template*) airSupport,
        (const Template*) eventRewardLineElement,
        (const Template*) eventRewardWndElement,
        (const Template*) targetSquadMarkPrefab,
        (const Template*) treasureSquadDeath,
        (List<Ref<Material>>) mySideMaterial,
        (List<Ref<Material>>) enemySideMaterial,
        (List<Ref<TargetImagesObjects>>) targetCardsObjects,  // the outline of what a card will put there
        (List<Ref<Battlefield>>) battlefields)
};

ENTRY(ParticleseData,
    (PfxType) particles,
    (int) count,        // made in advance, when the first is asked for
    (bool) isLasting,  // until its owner gives it back
    (String) look);    // of a lasting one that has more to it: a template whose part "Particles" is the effect
struct ArenaParticlesPrefabsContainer : DataContainer {
    DATA(ArenaParticlesPrefabsContainer, (List<Ref<ParticleseData>>) particles)
};

}
