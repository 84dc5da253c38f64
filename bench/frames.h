// What a frame costs: its time, and how often it asks for memory. One source file of a program may include this.
#pragma once
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <limits>
#include <new>
#include "engine/frame/frame.h"

static thread_local long allocations;
[[gnu::noinline]] void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept { std::free(memory); }

// Of the processor, so that it doesn't matter what else the machine does.
inline double MillisecondsSpent() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

struct FrameCost {
    double milliseconds = 0, allocations = 0;  // on average
    long leastAllocations = std::numeric_limits<long>::max();
};

// What happens before each frame doesn't count.
template <class Before> FrameCost MeasureFrames(int frames, Before before) {
    FrameCost cost;
    for (int i = 0; i < frames; ++i) {
        before();
        long earlier = allocations;
        double begin = MillisecondsSpent();
        Engine::Frame::Run();
        cost.milliseconds += (MillisecondsSpent() - begin) / frames;
        cost.allocations += double(allocations - earlier) / frames;
        cost.leastAllocations = std::min(cost.leastAllocations, allocations - earlier);
    }
    return cost;
}

template <class Before> void MeasureFrames(int count, const char* things, int frames, Before before) {
    auto cost = MeasureFrames(frames, before);
    std::printf("%d %s: %.3f ms a frame, %.2f allocations, in a quiet frame %ld\n", count, things,
                cost.milliseconds, cost.allocations, cost.leastAllocations);
}
