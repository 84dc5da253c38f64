// What a frame costs: its time, and how often it asks for memory. One source file of a program may include this.
#pragma once
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <limits>
#include <new>
#include "engine/frame/frame.h"

static long allocations;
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

// What happens before each frame doesn't count.
template <class Before> void MeasureFrames(int count, const char* things, int frames, Before before) {
    double spent = 0;
    long allocated = 0, least = std::numeric_limits<long>::max();
    for (int i = 0; i < frames; ++i) {
        before();
        long earlier = allocations;
        double begin = MillisecondsSpent();
        Engine::Frame::Run();
        spent += MillisecondsSpent() - begin;
        allocated += allocations - earlier;
        least = std::min(least, allocations - earlier);
    }
    std::printf("%d %s: %.3f ms a frame, %.2f allocations, in a quiet frame %ld\n", count, things,
                spent / frames, double(allocated) / frames, least);
}
