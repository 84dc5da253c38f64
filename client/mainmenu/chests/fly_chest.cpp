#include "client/mainmenu/chests/fly_chest.h"
#include "common/content/references_containers.h"
#include "engine/motion/moves.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

constexpr float BEFORE_FLY_TIME = 0.1f, FLY_TIME = 0.8f, AFTER_FLY_TIME = 0.6f;

void FlyChest::OnWake() {
    BuildUp();
    flyObj->SetActive(false);
}

Routine FlyChest::Fly(String animation, ChestType chestType, Link<SceneObject> objEnd,
                      std::function<void()> actionEnd) {
    flyImg->picture = _referencesContainers->iconResourcesCommon->GetChestSprite(NameOf(chestType));
    flyObj->SetWorldPosition(begTr->WorldPosition());
    flyObj->SetActive(true);
    anmChest->Play(animation);
    co_await Seconds(BEFORE_FLY_TIME);
    Move(flyObj, objEnd->WorldPosition(), FLY_TIME, {.ease = Ease::InOutSine});
    co_await Seconds(FLY_TIME + AFTER_FLY_TIME);
    flyObj->SetActive(false);
    if (actionEnd) actionEnd();
}

}
