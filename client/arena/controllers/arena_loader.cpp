#include "client/arena/controllers/arena_loader.h"
#include "base/log/log.h"
#include "client/arena/battleparts/arena_features.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/controllers/recast_lib.h"
#include "client/arena/controllers/restore_controller.h"
#include "client/common/display_resolution_controller.h"
#include "client/common/global_controller.h"
#include "common/content/references_containers.h"
#include "common/triggers/trigger_system.h"
#include "engine/frame/frame.h"
#include "engine/scenes/scenes.h"
#include "engine/space/collider.h"
#include "engine/window/screen.h"
#include "framework/rpc/time_client_rpc.h"

namespace Kestrova::Client {

constexpr float CameraSize = 150, EventCameraSize = 165, MoreOnTallScreens = 34;

// The server may know arenas of a later version. All fields have the same lanes, so any will do.
String ArenaLoader::loadArena() const {
    auto& all = _referencesContainers->arenaPrefabsContainer->battlefields;
    return FindBy(&Battlefield::arena, arenaName, all, &Battlefield::field, all.First()->field);
}

String ArenaLoader::EnvironmentSound() const {
    auto& all = _referencesContainers->arenaPrefabsContainer->battlefields;
    return FindBy(&Battlefield::arena, loadArena(), all, &Battlefield::sound);
}

void ArenaLoader::OnBegin() {
    _time->GetServerTime();
    InitArena();
    Hear(Frame::onResize, &ArenaLoader::PlaceCameras);
}

void ArenaLoader::InitArena() {
    Log::Debug("INIT ARENA: {0}; {1}; isWithBot {2}", arenaName, arenaSide, isWithBot);
    auto& known = _referencesContainers->arenaPrefabsContainer->battlefields;
    if (!FindBy(&Battlefield::arena, arenaName, known))
        Log::Error(Format("[ArenaLoader] arena '{0}' not load", arenaName));
    auto field = loadArena();
    auto* placed = Scenes::Copy(_prefabsController->LoadArena(field).Top(), arenaParent);

    bool isTutorial = _globalController->isMainTutorialActive;
    isLoadNavmesh = isTutorial ? RecastLib::LoadNavmeshOnDataTutorialShell(field)
                               : RecastLib::LoadNavmeshOnDataShell(field);
    if (isTutorial && !isLoadNavmesh) Log::Debug("[InitArena] scene tutorial not load");
    aArenaFeatures = placed->GetBelow<AArenaFeatures>(true);
    if (aArenaFeatures) aArenaFeatures->Init();
    PlaceCameras();

    if (_globalController->isRestoreMode) {
        _restoreController->GetRestoreMatchDataInStart();
        _playerController->SendReadyGetRestoreData();
    } else _restoreController->ShowField();  // the first battles need no answer
    BeginLaterTutorials();
}

// The player's own side is always below, and on a tall screen he sees no less of the sides than on a common one.
void ArenaLoader::PlaceCameras() {
    float size = loadArena() == "arena_event_1" ? EventCameraSize : CameraSize;
    float wide = size * 9 / 16 * Screen::size.y / Screen::size.x;
    if (_displayResolutionController->typeAspectRatio() >= TypeAspectRatio::LiteTall) size += MoreOnTallScreens;
    size = std::max(size, wide);
    for (auto* camera : {Camera::Main() ? Camera::Main()->object : nullptr, terrainCam.Get()}) {
        if (!camera) continue;
        camera->SetLocalPosition({0, 610, IsFront() ? -392.f : 400.f});
        camera->SetLocalAngles({58, IsFront() ? 0.f : 180.f, 0});
        camera->Get<Camera>()->size = size;
    }
}

// Only the ground is a box. The areas in which squads can be touched lie before it, and reach far around them.
std::optional<Vector3> ArenaLoader::GroundAt(Vector2 finger) {
    auto* camera = Camera::Main();
    if (!camera) return {};
    for (auto& hit : CastRayThrough(camera->RayThrough(finger)))
        if (ComponentAs<BoxCollider>(hit.collider)) return hit.point;
    return {};
}

// Each shows itself in the menu, one after the other, once the player has a name.
void ArenaLoader::BeginLaterTutorials() {
    using Flag = TriggerBoolParameters;
    auto isSet = [&](Flag flag) { return _triggerSystem->GetBoolValue(flag).value_or(false); };
    auto begin = [&](Flag flag) {
        if (_triggerSystem->GetBoolValue(flag) == false) _triggerSystem->SetBoolParameter(flag, true);
    };
    if (!isSet(Flag::is_name_player_end)) return;
    begin(Flag::is_glory_chest_start);
    if (isSet(Flag::is_glory_chest_end)) begin(Flag::is_direct_control_start);
}

}
