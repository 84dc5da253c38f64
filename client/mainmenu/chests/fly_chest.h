#pragma once
#include <functional>
#include "common/base_behaviour.h"
#include "common/data/chest.h"
#include "engine/motion/animator.h"
#include "framework/injection/reference.h"

namespace Engine { class Image; }

namespace Kestrova::Client {

// A chest that flies into its slot: one that was just won, or one that got some of its time taken off.
class FlyChest : public BaseBehaviour {
public:
    CLASS(FlyChest, BaseBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS((Link<SceneObject>) flyObj, (Link<Image>) flyImg, (Link<SceneObject>) begTr, (Link<Animator>) anmChest)

    void StartFly(ChestType chestType, SceneObject* objEnd, std::function<void()> actionEnd) {
        Start(Fly("chest_recieve_anim", chestType, objEnd, actionEnd));
    }
    void StartTimeFly(ChestType chestType, SceneObject* objEnd, std::function<void()> actionEnd) {
        Start(Fly("chest_accelerate_anim", chestType, objEnd, actionEnd));
    }

    void OnWake() override;

private:
    using BaseBehaviour::Start;
    Routine Fly(String animation, ChestType chestType, Link<SceneObject> objEnd, std::function<void()> actionEnd);
};

}
