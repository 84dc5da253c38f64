#pragma once
#include <atomic>
#include <mutex>

// Tests ask no name server, which may be absent, slow or all too helpful: every name is unknown at once. Only that of
// "slow.invalid" is looked up for as long as a test holds the lock.
struct SlowName {
    static inline std::mutex lock;
    static inline std::atomic<int> lookUps = 0;  // that go on
};
