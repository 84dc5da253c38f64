#pragma once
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

    void PreOpen() override {}
    void PostOpen() override {}
    void PreClose() override {}
    void PostClose() override {}

    void OnWake() override { BuildUp(); }

private:
    void OpenScreen();
};

}
