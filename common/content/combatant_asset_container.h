#pragma once
#include "common/content/data_container.h"
#include "engine/effects/material.h"

namespace Kestrova::Client {

// What the battle makes the soldiers and vehicles of a squad from.
ENTRY(CombatantAssetContainer,
    (String) name,
    (const Template*) combatantTemplate,
    (List<Ref<Material>>) mySideMaterial,
    (List<Ref<Material>>) enemySideMaterial);

}
