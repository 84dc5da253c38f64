#include "framework/values/event.h"

namespace Vantrel {

std::mutex& EventLock() {
    static auto& lock = *new std::mutex;  // outlives the events of other static objects
    return lock;
}

}
