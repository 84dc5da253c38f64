#pragma once
#include "base/values/event.h"
#include "client/tutorial/tutorial_builder.h"
#include "common/base_behaviour.h"
#include "engine/input/pointer.h"

namespace Kestrova::Client {

// The one place of the tutorial's overlay through which the player reaches the game. It hands each touch on to what
// lies under the finger, as if there were no overlay.
class TutorialInteractionZone : public BaseBehaviour,
                                public IPointerClick, public IPointerDown, public IPointerUp, public IBeginDrag {
public:
    CLASS(TutorialInteractionZone, BaseBehaviour)

    void Show(const TutorialBuilder::InteractionZone& zone);

    InteractionZoneMode mode = InteractionZoneMode::Click;
    Link<SceneObject> lockedTarget;  // gets clicks and presses in place of what was hit
    bool ignoreInput = false;
    Event<InteractionZoneMode, SceneObject*> InteractionStarted;  // a click or a drag has reached what was hit

    void OnPointerClick(PointerEvent* event) override;
    void OnPointerDown(PointerEvent* event) override;
    void OnPointerUp(PointerEvent* event) override;
    void OnBeginDrag(PointerEvent* event) override;

private:
    template <class Handler>
    void PassOn(PointerEvent* event, InteractionZoneMode how, void (Handler::*call)(PointerEvent*));
};

}
