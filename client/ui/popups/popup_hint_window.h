#pragma once
#include "client/ui/window_behaviour.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

// Points from the right at something, such as the level in the top bar.
class PopupHintWindow : public WindowBehaviour {
public:
    CLASS(PopupHintWindow, WindowBehaviour)
    FIELDS((Link<SceneObject>) ownPanel, (Link<Animator>) directAnim)

    using WindowBehaviour::Show;
    void Show(SceneObject* target) {
        SetRootActive(true);
        ownPanel->SetWorldPosition(target->WorldPosition());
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
