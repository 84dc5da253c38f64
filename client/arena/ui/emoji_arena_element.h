#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

// What a side says, or the bubble around it. It stands below an object that looks at the camera.
class EmojiArenaElement : public BaseBehaviour {
public:
    CLASS(EmojiArenaElement, BaseBehaviour)
    FIELDS(
        (Vector3, -130, -75, 0) playerPlace,  // beside the base
        (Vector3, 130, -85, 0) enemyPlace,
        (float, 0.7f) size)

    void InitTransform(WarringGroup side, bool shouldMirror);
    void PlayAnimation(String animName) { Get<Animator>()->SetTrigger(animName); }
    bool CheckIsInScreenBounds() const;
    void MirrorElement(bool shouldRotate);  // to the other side of the base

private:
    void Turn();
};

}
