#include "client/arena/battleparts/arena_features.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/controllers/arena_loader.h"

namespace Kestrova::Client {

void ArenaFeaturesFirstEvent::Init() {
    AArenaFeatures::Init();
    if (!ArenaLoader::IsFront()) object->SetLocalAngles({0, 180, 0});  // to the player's own docks
    for (auto& lane : {assaultBoatLeft, assaultBoatCenter, assaultBoatRight})
        for (auto& boat : lane) boat->SetActive(false);
}

void ArenaFeaturesFirstEvent::ShowBoat(BattleInfo::Lane lane, std::function<void()> onLanded) {
    if (onLanded) DoAfterDelay(3, std::move(onLanded));
    if (lane == BattleInfo::Lane::None) return;
    auto& boats = lane == BattleInfo::Lane::Left     ? assaultBoatLeft
                  : lane == BattleInfo::Lane::Center ? assaultBoatCenter
                                                     : assaultBoatRight;
    for (auto& boat : boats) {
        if (!boat || boat->IsActiveSelf()) continue;
        boat->SetActive(true);
        DoAfterDelay(1, [this, boat] { _particlesController->SpawnFx(PfxType::AssaultBoatToRookie, boat->WorldPosition()); });
        DoAfterDelay(2, [boat] { boat->SetActive(false); });
        return;
    }
}

}
