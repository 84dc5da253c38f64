#include "engine/time/timed_calls.h"
#include <vector>
#include "engine/objects/life.h"
#include "engine/time/clock.h"

namespace Engine {

namespace {

struct TimedCall {
    Link<Component> component;
    std::string operation;
    double due;
    float interval;
    const Component* whose;  // the same, for comparing hundreds of them
};

std::vector<TimedCall> calls;

}

void TimedCalls::Add(Component* component, std::string_view operation, float first, float interval) {
    calls.push_back({component, std::string(operation), Clock::Time() + first, interval, component});
}

void TimedCalls::Cancel(const Component* component, std::string_view operation) {
    for (auto& call : calls)
        if (call.whose == component && (operation.empty() || call.operation == operation)) call.component = nullptr;
}

// All that fell due since the last frame run now, also several of one repeated call.
void TimedCalls::Run() {
    for (size_t i = 0; i < calls.size(); ++i)
        while (calls[i].component && calls[i].due <= Clock::Time()) {
            Link<Component> component = calls[i].component;
            auto operation = calls[i].operation;
            if (calls[i].interval > 0) calls[i].due += calls[i].interval;
            else calls[i].component = nullptr;
            Life::Guard(operation, *component, [&] { CallByName(*component, operation); });
        }
    DropGone();
}

void TimedCalls::DropGone() {
    std::erase_if(calls, [](auto& call) { return !call.component; });
}

}
