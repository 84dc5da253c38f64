#pragma once
#include <functional>
#include "base/values/enumeration.h"
#include "base/values/list.h"
#include "base/values/string.h"

namespace Engine {

// How a pop-up has ended
PLAIN_ENUM(MessageState, OK, YES, NO, RATED, REMIND, DECLINED, CLOSED)

// The phone's own pop-ups, which lie over the game. Android has none: there nothing is shown, and no answer comes.
class NativePopups {
public:
    using OnEnd = std::function<void(MessageState)>;
    static void Show(const String& title, const String& message, const List<String>& buttons, const String& link,
                     OnEnd onEnd);

    static inline OnEnd answer;  // of the last one, for tests
};

}
