#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The notice of a network or server condition. Its OK button starts the game again.
class NetNotificationWnd : public BaseBehaviour {
public:
    CLASS(NetNotificationWnd, BaseBehaviour)

    virtual void Show([[maybe_unused]] String id, [[maybe_unused]] bool isShowButton) {}  // "no_internet"
};

}
