#pragma once
#include "client/ui/window_behaviour.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

// Points to the left at the height of something, such as the level in the top bar.
class PopupHintWindow : public WindowBehaviour {
public:
    CLASS(PopupHintWindow, WindowBehaviour)
    FIELDS((Link<SceneObject>) ownPanel, (Link<Animator>) directAnim)

    using WindowBehaviour::Show;
    void Show(SceneObject* target) {
        SetRootActive(true);
        auto place = ownPanel->WorldPosition();
        ownPanel->SetWorldPosition({place.x, target->WorldPosition().y, place.z});
        directAnim->object->SetActive(true);
        directAnim->Play("tutorial_target_path");
        WindowBehaviour::Show();
    }
    void Hide() override {
        directAnim->object->SetActive(false);
        WindowBehaviour::Hide();
    }
};

}
