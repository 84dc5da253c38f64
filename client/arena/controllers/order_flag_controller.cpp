#include "client/arena/controllers/order_flag_controller.h"
#include "base/text/lower_case.h"
#include "client/arena/battleparts/squad_visualizer.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

constexpr float LineHeight = 50;  // over everything that stands there
constexpr float SideEdge = 77.5f;

void OrderFlagController::TargetBeginDragHandler(Vector3 pos) {
    targetFlag->SetActive(true);
    pathLine->object->SetActive(true);
    pathLine->SetCount(2);
    pathLine->points[0] = {pos.x, LineHeight, pos.z - ArenaLoader::GetTargetFlagOffsetStart()};
    pathLine->points[1] = {pos.x, LineHeight, pos.z - ArenaLoader::GetTargetFlagOffsetEnd()};
    target->SetWorldPosition({pos.x, 0, pos.z - ArenaLoader::GetTargetFlagOffsetEnd()});
}

void OrderFlagController::TargetUpdateStartTarget(Vector3 start) {
    pathLine->points[0] = {start.x, LineHeight, start.z - ArenaLoader::GetTargetFlagOffsetStart()};
    TurnArrow();
}

void OrderFlagController::TargetDragHandler(SquadVisualizer& squad, Vector2 finger) {
    auto place = ArenaLoader::GroundAt(finger);
    if (!place) return;
    bool isFront = ArenaLoader::IsFront(), isBack = ArenaLoader::arenaSide == BattleInfo::ArenaSide::Back;
    float x = std::clamp(place->x, -SideEdge, SideEdge);
    float z = std::clamp(place->z, isBack ? -124.f : -109.f, isFront ? 129.f : 109.f);
    pathLine->points[1] = {x, LineHeight, z - ArenaLoader::GetTargetFlagOffsetEnd()};
    target->SetWorldPosition({x, 0, z - ArenaLoader::GetTargetFlagOffsetEnd()});
    squad.Target = {x, z};
    TurnArrow();
}

// It lies on the line, and points to the flag.
void OrderFlagController::TurnArrow() {
    auto way = pathLine->points[1] - pathLine->points[0];
    if (way.Length() < 0.00001f) return;
    targetArrow->SetWorldPosition(pathLine->points[1]);
    auto angles = Rotation::LookAlong(way).Angles();
    targetArrow->SetLocalAngles({90, angles.y, angles.z});
}

void OrderFlagController::TargetEndDragHandler(SquadInfo::SquadType squadType) {
    targetFlag->SetActive(false);
    pathLine->object->SetActive(false);
    _audioManager->PlayRandomSound("battle_get_go_target_" + LowerCase(NameOf(squadType)));
    if (_globalController->isMainTutorialActive) {
        auto count = _triggerSystem->GetIntParameter(TriggerIntParameters::count_control);
        if (!count) return;
        _triggerSystem->SetIntParameter(TriggerIntParameters::count_control, *count + 1);
    }
    _profileController->SetDragSquadAnalytic(_profileController->GetDragSquadAnalytic() + 1);
}

}
