#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The circle on the ground that shows how far the card under the finger will reach.
class CardTargetView : public BaseBehaviour {
public:
    CLASS(CardTargetView, BaseBehaviour)

    bool isShowing = false;

    void Show(float radius);
    void Hide();
    void OnDrag(Vector2 pointer);  // beside the arena it stays where it was
    void OnWake() override { Hide(); }
};

}
