#pragma once
#include "base/log/log.h"
#include "base/values/event.h"

namespace Vantrel {

// Writes a line to the log whenever the event is raised, ahead of all who listen later.
template <class... Args> void Note(Event<Args...>& event, const char* line) {
    event.Add([line](const Args&...) { Log::Debug(line); });
}

}
