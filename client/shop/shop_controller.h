#pragma once
#include "client/mainmenu/visuals_controller.h"
#include "client/ui/open_close_screen.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class HorizontalScrollSnap;

// The shop, a screen of the main menu.
class ShopController : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(ShopController, BaseBehaviour)
    NEEDS((Reference<HorizontalScrollSnap>) _pager)

    // Each brings the player from wherever he is in the menu to what he lacks.
    virtual void ScrollToAmmo() { OpenScreen(); }
    virtual void ScrollToTokens() { OpenScreen(); }
    virtual void ScrollToEmoji() { OpenScreen(); }
    virtual void ScrollToSpecial() { OpenScreen(); }

    virtual void UpdateTimers() {}  // to the server's time

    // Lets something on the screen move, or not; but only while the screen is open.
    void SetAnimatorState(Animator* animator, bool isEnabled) { _animators.SetItemState(animator, isEnabled); }

    void PreOpen() override { _animators.SetVisualsActive(true); }
    void PostOpen() override {}
    void PreClose() override {}
    void PostClose() override { _animators.SetVisualsActive(false); }

    void OnWake() override { BuildUp(); }

private:
    void OpenScreen();

    BehavioursStateController _animators;
};

}
