#pragma once

namespace Kestrova::Client {

// A screen of the main menu, or a page of one, hears how it comes and goes. Don't rely on pairs or on an order: the
// screen that a button leads to is told PostOpen first, and a neighbour that was opened in case the player drags it
// in may never be shown.
struct IOpenCloseScreen {
    virtual ~IOpenCloseScreen() = default;
    virtual void ComeNear() {}   // a page's screen opens, so this is the time to prepare what takes long
    virtual void PreOpen() {}    // about to come into sight
    virtual void PostOpen() {}   // it is the current one now
    virtual void PreClose() {}   // about to leave
    virtual void PostClose() {}  // another is the current one
};

}
