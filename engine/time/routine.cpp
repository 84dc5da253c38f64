#include "engine/time/routine.h"
#include "engine/time/clock.h"

namespace Engine {

Routine::promise_type::Inner Routine::promise_type::await_transform(Routine routine) {
    if (routine.Step()) inner = std::make_unique<Routine>(std::move(routine));
    return {*this};
}

// What the inner one throws reaches the one that waits for it, at the place where it waits.
void Routine::promise_type::Inner::await_resume() {
    if (outer.failure) std::rethrow_exception(std::exchange(outer.failure, nullptr));
}

bool Routine::Step() {
    auto& promise = handle.promise();
    if (promise.inner) {
        try {
            if (promise.inner->Step()) return true;
        } catch (...) {
            promise.failure = std::current_exception();
        }
        promise.inner.reset();
    }
    handle.resume();
    if (promise.failure) std::rethrow_exception(std::exchange(promise.failure, nullptr));
    promise.since = Clock::FrameCount();
    if (promise.wait.kind == Wait::GameTime) promise.until = Clock::Time() + promise.wait.seconds;
    return !handle.done();
}

bool Routine::IsDue(bool atFrameEnd) const {
    auto& promise = handle.promise();
    if (promise.inner) return promise.inner->IsDue(atFrameEnd);
    if (atFrameEnd || promise.wait.kind == Wait::FrameEnd) return atFrameEnd && promise.wait.kind == Wait::FrameEnd;
    if (promise.since == Clock::FrameCount()) return false;
    if (promise.wait.kind == Wait::GameTime) return Clock::Time() >= promise.until;
    return promise.wait.kind != Wait::Condition || promise.wait.isOver();
}

}
