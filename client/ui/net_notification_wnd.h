#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// The notice of a network or server condition. Its OK button starts the game again.
class NetNotificationWnd : public WindowBehaviour {
public:
    CLASS(NetNotificationWnd, WindowBehaviour)

    using WindowBehaviour::Show;
    virtual void Show([[maybe_unused]] String id, [[maybe_unused]] bool isShowButton) {}  // "no_internet"
    void SetListener(std::function<void()>) {}
};

}
