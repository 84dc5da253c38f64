#pragma once
#include <functional>
#include "engine/objects/life.h"

namespace Kestrova::Client {

// What lasts as long as somebody holds it: the first one begins it, and it ends with the last.
class SharedHold {
public:
    // Switches it on, and off at the end if the component is still there. Others may fail on that, but not whoever has
    // let go.
    std::shared_ptr<void> Take(Component& whose, std::function<void(bool isOn)> set) {
        auto hold = all.lock();
        if (hold) return hold;
        set(true);
        hold = std::shared_ptr<void>(&whose, [whose = Link(&whose), set](void*) {
            if (whose) Life::Guard("The end of a hold", *whose, [&] { set(false); });
        });
        all = hold;
        return hold;
    }
    bool IsTaken() const { return !all.expired(); }

private:
    std::weak_ptr<void> all;
};

}
