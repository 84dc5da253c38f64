#pragma once
#include "base/log/log.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Covers the scene with something to click on, below the overlay, so that a click anywhere counts as one on the game.
class TutorialObjectOnClick : public BaseBehaviour {
public:
    CLASS(TutorialObjectOnClick, BaseBehaviour)
    FIELDS((Link<SceneObject>) objOnClick)
    CALLS(OnClick)

    void Active(bool value) { objOnClick->SetActive(value); }

private:
    void OnClick() { Log::Debug("[TutorialObjectOnClick] OnClick test"); }
};

}
