#pragma once
#include <utility>

namespace Kestrova::Client {

// Calls what may be absent: TryInvoke(onClose, reward).
template <class Action, class... Args> void TryInvoke(const Action& action, Args&&... args) {
    if (action) action(std::forward<Args>(args)...);
}

}
