#pragma once
#include "common/base_behaviour.h"
#include "engine/input/pointer.h"
#include "engine/motion/animator.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

namespace Arena { class CardVisualizer; }

// A place where a card can be played: dropped there, or chosen by a tap before. Whoever plays one hides the zone, and a
// hidden zone feels nothing more of the same touch; so each touch plays one card at most.
class DropZone : public BaseBehaviour, public IDrop, public IPointerEnter, public IPointerExit {
public:
    CLASS(DropZone, BaseBehaviour)
    NEEDS(
        (Reference<class ArenaTutorialController>) _arenaTutorialController,
        (Reference<class BottomPanelView>) _bottomPanelView,
        (Reference<class PlayerController>) _playerController)
    FIELDS((Link<Animator>) animator)  // shows by its flag "ShowLanes" that the card would land here

    void OnWake() override { BuildUp(); }

protected:
    // Under the finger, else the one chosen before; or none
    Arena::CardVisualizer* CardOf(const PointerEvent& event) const;
};

}
