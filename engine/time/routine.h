#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

namespace Engine {

// What a routine waits for. All of them last at least until the next frame.
struct Wait {
    enum Kind { NextFrame, GameTime, Condition, FrameEnd } kind = NextFrame;
    float seconds = 0;
    std::function<bool()> isOver = nullptr;  // asked once a frame
};
inline Wait NextFrame() { return {}; }
inline Wait Seconds(float seconds) { return {Wait::GameTime, seconds}; }
inline Wait Until(std::function<bool()> isOver) { return {Wait::Condition, 0, std::move(isOver)}; }
inline Wait EndOfFrame() { return {Wait::FrameEnd}; }

// Something that goes on over several frames:
//
//     Routine Window::FadeOut(float seconds) {
//         co_await Seconds(seconds);
//         root->SetActive(false);
//     }
//     Start(FadeOut(0.2f));
//
// The first step runs inside Start. A routine may wait for another: co_await FadeOut(0.2f). Take arguments by value,
// and never make one from a capturing lambda: the captures die before the routine does.
class Routine {
public:
    struct promise_type {
        Wait wait;
        double until = 0;              // when a wait of game time ends
        int64_t since = 0;             // the frame in which the wait began
        std::unique_ptr<Routine> inner;  // runs to its end first
        std::exception_ptr failure;

        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { failure = std::current_exception(); }

        std::suspend_always await_transform(Wait next) {
            wait = std::move(next);
            return {};
        }
        struct Inner {
            promise_type& outer;
            bool await_ready() { return !outer.inner; }
            void await_suspend(std::coroutine_handle<>) {}
            void await_resume();
        };
        Inner await_transform(Routine routine);
    };

    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle) handle.destroy();
    }

    // Runs to the next wait and tells whether there is one. Throws what the routine threw.
    bool Step();
    // False while it, or the routine that it waits for, still waits. At the frame's end only such waits are asked.
    bool IsDue(bool atFrameEnd) const;

private:
    explicit Routine(std::coroutine_handle<promise_type> handle) : handle(handle) {}
    std::coroutine_handle<promise_type> handle;
};

// Names a started routine; 0 is none.
using RoutineHandle = uint64_t;

}
