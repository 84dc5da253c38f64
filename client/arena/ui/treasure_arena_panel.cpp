#include "client/arena/ui/treasure_arena_panel.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/params/parameter_lists.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_setup.h"
#include "common/camera_utils.h"
#include "common/clamped.h"

namespace Kestrova::Client {

constexpr int PoolSize = 10;
constexpr float FlightTime = 1.2f;

void TreasureArenaPanel::OnWake() {
    BuildUp();
    _ammoPool.Fill(*pointsFlyPrf, PoolSize, poolPoints, [this] { ShowAmmo(_tempAmmo < _ammo ? _tempAmmo + 1 : _ammo); });
}

void TreasureArenaPanel::OnEnabled() {
    Hear(_battleUser->OnInitTreasureBattleData, &TreasureArenaPanel::OnInitTreasureBattleData);
    if (_squadsController) Hear(_squadsController->OnSquadDestroy, &TreasureArenaPanel::OnSquadDestroy);
}

void TreasureArenaPanel::OnInitTreasureBattleData(Ref<InitTreasureBattleDataArgs> args) {
    _ammo = args->currentAmmo;
    ShowAmmo(_ammo);
    group->opacity = 1;
    group->isInteractable = true;
}

void TreasureArenaPanel::ShowAmmo(int count) {
    _tempAmmo = count;
    txtAmmo->text = std::to_string(count);
}

int TreasureArenaPanel::WorthOf(SquadInfo::SquadType squadType) const {
    return _treasureParamsList->treasureParams->ammoPerSquad.Get(NameOf(squadType), 0);
}

void TreasureArenaPanel::OnSquadDestroy(Squad& squad) {
    if (squad.warringGroup == WarringGroup::Enemy) _ammo = Clamped(int64_t(_ammo) + WorthOf(squad.squadType));
}

// Of a great gain only as much flies as there are icons; the last one that lands brings the rest.
void TreasureArenaPanel::FlyAmmo(SquadInfo::SquadType squadType, Vector3 position) {
    auto start = CameraUtils::GetScreenPosition(*object->GetAbove<Canvas>(), position);
    auto icon = imgAmmoTarget->WorldPosition();
    auto end = PointOn(*showFlyPoint, {icon.x, icon.y});
    Points* point;
    for (int count = WorthOf(squadType); count > 0 && (point = _ammoPool.Take()); --count) {
        point->object->SetParent(showFlyPoint);
        auto land = [=, this] { if (_ammoPool.Land(point)) ShowAmmo(_ammo); };
        point->Fly(start, end, land, nullptr, FlightTime);
        _audioManager->PlaySound("common_exp_fly_to_panel", false, 5);
    }
}

}
