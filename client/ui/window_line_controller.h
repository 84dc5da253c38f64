#pragma once
#include "engine/objects/component.h"

namespace Kestrova::Client {

class WindowBehaviour;

// The scene's queue of windows. A queued one appears as soon as no other is open; windows that are shown at once hold
// the queue back, too.
class WindowLineController : public Component {
public:
    CLASS(WindowLineController, Component)
    CALLS(HideCurrentWnd)

    void TryShowWindow(WindowBehaviour* window);  // now, or else in its turn
    void AddWindow(WindowBehaviour* window);
    void ShowWindow(WindowBehaviour* window);
    void SetShownWindow(WindowBehaviour* shownWindow);
    void HideWindow(WindowBehaviour* window);
    void RemoveShownWindow(WindowBehaviour* window);
    void RemoveWindow(WindowBehaviour* window);

    bool IsActiveShowWindow();  // one is open or waits
    bool IsOtherOpen(const WindowBehaviour* window);
    bool WillFollow(const WindowBehaviour* window);  // the next one, as soon as this one closes
    void HideCurrentWnd();      // closes the one shown last, as the player does
    Link<WindowBehaviour> lastClosed;  // whoever follows takes its place

private:
    using Windows = std::vector<Link<WindowBehaviour>>;
    static Windows& Living(Windows& windows);
    void ShowNext();

    Windows _listWindows;   // those that wait
    Windows _shownWindows;
};

}
