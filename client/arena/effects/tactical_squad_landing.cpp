#include "client/arena/effects/tactical_squad_landing.h"
#include "client/arena/battleparts/combatant_los_checker.h"
#include "client/arena/battleparts/combatant_texture.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/controllers/recast_lib.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/effects/awaited_squad.h"
#include "client/rpc/battle_user/battle_user.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

constexpr float JumpSeconds = 2;

void TacticalSquadLanding::Init(const DependencyController& arena, int squadId, Vector2 pos,
                                List<Ref<CombatantSpawnData>> squadCombatants, WarringGroup side) {
    // Squads drop onto the field, but this one has come down already.
    Hear(arena.battleUser->OnPlaySpawnCard, [=, this, &arena](Ref<SquadSpawnData> data, WarringGroup) {
        auto* squad = data->squadId == squadId && haveJumped ? arena.squadsController->GetSquadById(squadId) : nullptr;
        if (squad) squad->ForAlive([](Combatant& one) { one.DestroyParticles(); });
    });
    auto* awaited = object->Add<AwaitedSquad>();
    awaited->Init(arena, squadId);
    float height = arena.arenaLoader->isLoadNavmesh ? RecastLib::GetHeightShell(pos.x, pos.y) : 0;
    object->SetWorldPosition({pos.x, height, pos.y});
    arena.prefabsController->ShowAirSupport({pos.x, 0, pos.y}, "fly", side);
    awaited->DoAfterDelay(JumpSeconds, [=, this, &arena] {
        haveJumped = true;
        for (auto& one : squadCombatants) CreateCombatant(arena, *one, side);
    });
}

void TacticalSquadLanding::CreateCombatant(const DependencyController& arena, const CombatantSpawnData& data,
                                           WarringGroup side) {
    auto& look = arena.prefabsController->GetCombatantContainerData(data.squadType);
    auto* one = Scenes::Copy(*soldier, object);
    one->name = Format("combatant_{0}_{1}", data.id, NameOf(data.squadType));
    one->SetLocalPosition({data.offsetPosition.x, 0, data.offsetPosition.y});
    if ((side == WarringGroup::Enemy) == ArenaLoader::IsFront()) one->SetLocalAngles({0, 180, 0});  // as he will stand
    one->SetActive(true);
    auto* soldierLook = GetComponentInChildren<ModelRenderer>(look.combatantTemplate->Top(), "Model", true);
    if (soldierLook) GetComponentInChildren<ModelRenderer>(*one, "Model")->model = soldierLook->model;
    auto* texture = one->GetBelow<CombatantTexture>(true);
    texture->Init();
    texture->SetMaterial(side == WarringGroup::Enemy ? look.enemySideMaterial : look.mySideMaterial);
    CombatantLOSChecker::Begin(*one, *arena.squadsController, side);
}

}
