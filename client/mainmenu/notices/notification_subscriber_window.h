#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Offers notifications when they would be of use: once for each occasion on a few days.
class NotificationSubscriberWindow : public WindowBehaviour {
public:
    CLASS(NotificationSubscriberWindow, WindowBehaviour)

    void OnFreeChestsOpened() {}
};

}
