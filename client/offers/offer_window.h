#pragma once
#include "client/ui/window_behaviour.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

// The window of an offer. While a reward of the road flies into it, nothing is dark behind it yet.
class OfferWindow : public WindowBehaviour {
public:
    CLASS(OfferWindow, WindowBehaviour)
    FIELDS((Link<Image>) blackBack)

    void SetBlackBack(bool visible) { blackBack->color = Color(0, 0, 0, visible ? 0.7f : 0); }
    SceneObject* GetDialogPanel() const { return _mainBackObj; }
};

}
