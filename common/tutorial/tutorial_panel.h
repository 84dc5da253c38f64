#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The overlay of a scene on which every tutorial shows its screens, one after another. While one is up it catches all
// touches; only its interaction zone lets chosen ones through to the game.
class TutorialPanel : public BaseBehaviour {
public:
    CLASS(TutorialPanel, BaseBehaviour)

    // Hides the present screen, fading out or at once. The next one follows, if any waits.
    void Hide([[maybe_unused]] bool instantly) {}

    // Off while the player drags a card, so that the battlefield below feels the finger; then as it was.
    void Active([[maybe_unused]] bool value) {}
    void IgnoreInput([[maybe_unused]] bool value) {}
};

}
