#include "client/arena/battleparts/arena_features.h"
#include "client/arena/battleparts/auto_destroying.h"
#include "client/arena/battleparts/camera_effect.h"
#include "client/arena/battleparts/colors_controller.h"
#include "client/arena/battleparts/combatant_fall.h"
#include "client/arena/battleparts/combatant_los_checker.h"
#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/combatant_particles.h"
#include "client/arena/battleparts/combatant_texture.h"
#include "client/arena/battleparts/combatant_types.h"
#include "client/arena/battleparts/dust_of_steps.h"
#include "client/arena/battleparts/flag_visualizer.h"
#include "client/arena/battleparts/flags_controller.h"
#include "client/arena/battleparts/free_fly_camera_handler.h"
#include "client/arena/battleparts/lock_rotation.h"
#include "client/arena/battleparts/mine_object.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/battleparts/soldier_visualizer.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/battleparts/squad_closup_view.h"
#include "client/arena/battleparts/squad_features.h"
#include "client/arena/battleparts/squad_ir.h"
#include "client/arena/battleparts/squad_movement_controller.h"
#include "client/arena/battleparts/squad_visualizer.h"
#include "client/arena/battleparts/tank_caterpillar.h"
#include "client/arena/battleparts/tree_shaker.h"
#include "client/arena/battleparts/view_switcher.h"
#include "client/arena/controllers/air_drops.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/battle_ending_controller.h"
#include "client/arena/controllers/battle_reports.h"
#include "client/arena/controllers/battle_results.h"
#include "client/arena/controllers/card_controller.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/effects_controller.h"
#include "client/arena/controllers/gameplay_environment_controller.h"
#include "client/arena/controllers/input_controller.h"
#include "client/arena/controllers/order_flag_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/controllers/recast_lib.h"
#include "client/arena/controllers/restore_controller.h"
#include "client/arena/controllers/spectator_controller.h"
#include "client/arena/controllers/squad_events.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/controllers/sudden_death_controller.h"
#include "client/arena/effects/arena_effect.h"
#include "client/arena/effects/arena_effect_lock_rotation.h"
#include "client/arena/effects/arena_effect_radius_view.h"
#include "client/arena/effects/artillery_attack.h"
#include "client/arena/effects/awaited_squad.h"
#include "client/arena/effects/bullit_view.h"
#include "client/arena/effects/head_shot_rocket_object.h"
#include "client/arena/effects/pred_general_effect_anim.h"
#include "client/arena/effects/tactical_flares.h"
#include "client/arena/effects/tactical_squad_landing.h"
#include "client/arena/simulation/arenas_list.h"
#include "client/arena/simulation/game_state.h"
#include "client/arena/tutorial/arena_tutorial_block.h"
#include "client/arena/tutorial/arena_tutorial_controller.h"
#include "client/arena/tutorial/first_battles.h"
#include "client/arena/tutorial/tutorial_ai_controller.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/arena/tutorial/tutorial_card_controller.h"
#include "client/arena/tutorial/tutorial_direct_control_arena_loader.h"
#include "client/arena/tutorial/tutorial_squads_controller.h"
#include "client/arena/ui/battle_notices.h"
#include "common/content/data_reader.h"
#include "framework/injection/catalogue.h"

namespace Kestrova::Client {

CATALOGUE(Arena) {
    Singleton<RecastLib>();
    Singleton<ArenasList>();
    Singleton<GameState>();

    SceneObject<DependencyController>();
    SceneObject<ArenaLoader>();
    SceneObject<PrefabsController>();
    SceneObject<ParticlesController>();
    SceneObject<ColorsController>();
    SceneObject<RestoreController>();

    SceneObject<PlayerController>();
    SceneObject<CardController>();
    SceneObject<EffectsController, IEffectVisualizer>();
    SceneObject<PredGeneralEffectAnim>();
    Component<DisableOnAnimationEnd>();
    SceneObject<InputController>();
    SceneObject<OrderFlagController>();
    SceneObject<SpectatorController>();

    SceneObject<SquadsController>();
    Component<SquadEvents>();
    Component<AirDrops>();
    SceneObject<GameplayEnvironmentController>();

    SceneObject<SuddenDeathController>();
    Component<BattleResults>();
    SceneObject<BattleEndingController>();
    SceneObject<BattleReports>();

    SceneObject<CameraEffect>();
    SceneObject<SquadClosupView>();
    Component<ViewSwitcher>();
    Component<MatrixBlender>();
    Component<FreeFlyCameraHandler>();
}

CATALOGUE(FirstBattles) {
    Asset<FirstBattles>("first_battles.json");
    SceneObject<TutorialArenaLoader>();
    Component<TutorialDirectControlArenaLoader>();
    SceneObject<TutorialCardController>();
    SceneObject<TutorialSquadsController>();
    SceneObject<TutorialAIController>();
    Component<TutorialAIDirectControlController>();
    SceneObject<ArenaTutorialController>();
    Component<ArenaTutorialDirectControlController>();
    Component<ArenaTutorialBlock>();
}

CATALOGUE(Squads) {
    Component<Squad>();
    Component<SquadMovementController>();
    Component<SquadVisualizer>();
    Component<SquadWaitingTime>();
    Component<SquadIR>();
    Component<PlayerSquadIR>();
    Component<SquadFeaturesDestroyed>();
    Component<SquadFeaturesDestroyedRocketVehicle>();

    Component<Combatant>();
    Component<CombatantMovementController>();
    Component<CombatantSlots>();
    Component<CombatantFall>();
    Component<CombatantTexture>();
    Component<CombatantVisualizer>();
    Component<CombatantParticles>();
    Component<SoldierVisualizer>();
    Component<DustOfSteps>();
    Component<TankCaterpillarAnimationOnModel>();
    Component<TankCaterpillarView>();
    Component<Base>();
    Component<GunBunker>();
    Component<Watchtower>();
    Component<ArmorBreaker>();
    Component<Flamethrowers>();
    Component<Rangers>();
    Component<Universal>();
    Component<Healer>();
    Component<RocketVehicle>();
    Component<SAUTankDamaged>();
    Component<TeslaUnit>();
}

CATALOGUE(ArenaObjects) {
    SceneObject<FlagsController>();
    Component<FlagsVisualizer>();
    Component<Flag>();
    Component<FlagVisualizer>();
    Component<SignFlag>();
    Component<LockRotation>();

    Component<AArenaFeatures>();
    Component<ArenaFeaturesFirstEvent>();
    Component<CombatantLOSChecker>();
    Component<ArenaEffect>();
    Component<ArenaEffectRadiusView>();
    Component<ArenaEffectLockRotation>();
    Component<BullitView>();
    Component<ArtilleryAttack>();
    Component<TacticalFlares>();
    Component<TacticalSquadLanding>();
    Component<AwaitedSquad>();
    Component<MineObject>();
    Component<TreeShaker>();
    Component<HeadShotRocketObject>();
    Component<AutoDestroingParticles>();
    Component<AutoDestroyingParticlesWithCallback>();
    Component<AutoRecycleByTimer>();
    Component<AutoDestroyingBillboard>();
}

}
